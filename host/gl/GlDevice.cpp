/*
 * Draws batches of triangles into textures with OpenGL and copies the finished picture to the
 * window. Open builds the programs, buffers and vertex layout; Draw uploads a batch, and for its
 * runs Prepare sets the state and picks a program before DrawTriangles draws. The bound
 * framebuffer and viewport follow target_, or screen_ while that is 0, so a method that may bind
 * another one ends with SetTarget. Show also notices a lost context, has the window renew it and
 * rebuilds everything through Restore.
 */
#include <algorithm>
#include <array>
#include <cstddef>
#include <epoxy/gl.h>
#include <stdexcept>
#include <string>
#include <unordered_map>

#include "host/gl/GlTexture.h"
#include "host/gl/GlWindow.h"
#include "host/gl/ScreenDevice.h"

namespace brothwick::host {
namespace {

// Nothing is turned over here: y = 0 lands on the first row of the target, and Show turns the
// picture when it copies it.
constexpr char kVertexShader[] = R"(
uniform vec4 placement;  // scale and offset, from units to the target
in vec2 position;
in vec2 place;
in vec4 colour;
in float fill;
out vec4 source;
out vec4 tone;
void main() {
  gl_Position = vec4(position * placement.xy + placement.zw, 0.0, 1.0);
  source = vec4(place, fill, 1.0);
  tone = colour;
})";

// Pictures in their own colours, most of what there is. Mesa draws rectangles without a graphics
// card twice as fast when the shader does no more than this.
constexpr char kPictureShader[] = R"(
uniform sampler2D image;
in vec4 source;
out vec4 pixel;
void main() { pixel = texture(image, source.xy); })";

// The numbers must agree with those of Fill, which arrive as they are: 0 is plain colour, 2 reads
// the glyphs and the rest read the image, with 3 turning it grey and 4 moving it towards the tint
// by the tint's alpha. Adding 0.5 rounds, as interpolation may make 1.9999 of a 2.
constexpr char kFigureShader[] = R"(
uniform sampler2D image;
uniform sampler2D glyphs;
uniform vec4 tint;
in vec4 source;
in vec4 tone;
out vec4 pixel;
void main() {
  int fill = int(source.z + 0.5);
  vec4 texel = vec4(1.0);
  if (fill == 2) texel = texture(glyphs, source.xy);
  else if (fill != 0) texel = texture(image, source.xy);
  if (fill == 3) texel.rgb = vec3((texel.r + texel.g + texel.b) / 3.0);
  if (fill == 4) texel.rgb = mix(texel.rgb, tint.rgb * texel.a, tint.a);
  pixel = texel * tone;
})";

// LinkProgram binds the shader's names to these places, and Open describes the vertices by them.
enum Attribute : GLuint { kPosition, kPlace, kColour, kFill };

// -1 stands for a uniform the shader lacks, such as tint in the picture shader.
struct Program {
  GLuint name = 0;
  GLint placement = -1, tint = -1;
};

GLuint CompileShader(GLenum kind, const char* source) {
  const std::string text = std::string("#version 330 core\n") + source;
  const char* const start = text.c_str();
  const GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  // OpenGL reports a failure only when asked.
  GLint compiled = GL_FALSE;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (!compiled) {
    std::array<char, 500> log{};
    glGetShaderInfoLog(shader, log.size(), nullptr, log.data());
    throw std::runtime_error(std::string("OpenGL refuses a shader: ") + log.data());
  }
  return shader;
}

Program LinkProgram(const char* fragmentShader) {
  Program program{.name = glCreateProgram()};
  for (const GLuint shader : {CompileShader(GL_VERTEX_SHADER, kVertexShader),
                              CompileShader(GL_FRAGMENT_SHADER, fragmentShader)}) {
    glAttachShader(program.name, shader);
    // Only marks the shader, which goes when the program does.
    glDeleteShader(shader);
  }
  // Places count from the next link, so they are bound before it. Both programs need the same ones
  // because they share one vertex array.
  glBindAttribLocation(program.name, kPosition, "position");
  glBindAttribLocation(program.name, kPlace, "place");
  glBindAttribLocation(program.name, kColour, "colour");
  glBindAttribLocation(program.name, kFill, "fill");
  glLinkProgram(program.name);
  GLint linked = GL_FALSE;
  glGetProgramiv(program.name, GL_LINK_STATUS, &linked);
  if (!linked) throw std::runtime_error("OpenGL cannot link the shaders");
  program.placement = glGetUniformLocation(program.name, "placement");
  program.tint = glGetUniformLocation(program.name, "tint");
  // glUniform writes to the program in use. The units are those Prepare binds: 0 for the image, 1
  // for the glyphs. The picture shader has no "glyphs", and OpenGL ignores a write to -1.
  glUseProgram(program.name);
  glUniform1i(glGetUniformLocation(program.name, "image"), 0);
  glUniform1i(glGetUniformLocation(program.name, "glyphs"), 1);
  return program;
}

void SetBlend(Blend blend) {
  struct Factors {
    GLenum source, target, sourceAlpha, targetAlpha, equation;
  };
  // Rows are picked by the value of Blend and must keep its order. The reversed subtraction takes
  // the source from the target: 0.8 less 0.6 at alpha 0.5 leaves 0.5. The fourth row uses no
  // source colour and only darkens by its alpha.
  static constexpr Factors kFactors[] = {
      {GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_FUNC_ADD},
      {GL_SRC_ALPHA, GL_ONE, GL_SRC_ALPHA, GL_ONE, GL_FUNC_ADD},
      {GL_SRC_ALPHA, GL_ONE, GL_SRC_ALPHA, GL_ONE, GL_FUNC_REVERSE_SUBTRACT},
      {GL_ZERO, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_FUNC_ADD},
      {GL_SRC_ALPHA, GL_ONE, GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_FUNC_REVERSE_SUBTRACT},
  };
  const Factors& factors = kFactors[static_cast<int>(blend)];
  glBlendFuncSeparate(factors.source, factors.target, factors.sourceAlpha, factors.targetAlpha);
  glBlendEquation(factors.equation);
}

// Red is in the lowest byte: 0x80FF0040 gives about 0.25 red, no green, full blue and alpha 0.5.
std::array<float, 4> ToFractions(uint32_t rgba) {
  const auto channel = [&](int shift) { return static_cast<float>(rgba >> shift & 0xFF) / 255; };
  return {channel(0), channel(8), channel(16), channel(24)};
}

bool IsContextLost() {
  // The status can be asked for only where the extension exists; elsewhere the answer is false.
  return epoxy_has_gl_extension("GL_KHR_robustness") && glGetGraphicsResetStatus() != GL_NO_ERROR;
}

class GlDevice : public ScreenDevice {
 public:
  explicit GlDevice(std::shared_ptr<GlWindow> window) : window_(std::move(window)) { Open(); }
  ~GlDevice() override;

  void Restore() override;

  TextureId CreateTexture(int width, int height, Channels channels, Filter filter) override;
  void WriteTexture(TextureId id, PixelRect area, std::span<const uint8_t> pixels) override;
  std::vector<uint8_t> ReadTexture(TextureId id, PixelRect area) override;
  // Ids are not given out again. If the target itself goes, Clear and Draw do nothing until
  // another is set.
  void DestroyTexture(TextureId id) override { textures_.erase(id); }
  int GetMaxTextureSize() override { return maxTextureSize_; }
  std::string GetCard() override {
    std::string card;
    for (const GLenum fact : {GL_VENDOR, GL_RENDERER, GL_VERSION}) {
      const GLubyte* const text = glGetString(fact);
      card += (card.empty() ? "" : ", ") +
              std::string(text ? reinterpret_cast<const char*>(text) : "?");
    }
    return card;
  }

  void SetScreen(TextureId picture) override;
  void SetTarget(TextureId id) override;
  TextureId GetTarget() override { return target_; }
  void Clear(uint32_t rgba) override;
  void Draw(const Figures& figures) override;
  int GetDrawCount() override { return draws_; }
  void Show(TextureId picture) override;

 private:
  void Open();
  GlTexture* Find(TextureId id);
  // Null when neither of the two names a texture.
  GlTexture* FindTarget() { return Find(target_ ? target_ : screen_); }
  GlTexture& Get(TextureId id);
  const Program& Prepare(const Run& run, bool isPicture);
  void BindTexture(int unit, TextureId id);
  void DrawTriangles(const Run& run);

  std::shared_ptr<GlWindow> window_;  // goes last
  Program pictures_, figures_;
  GLuint vertexArray_ = 0;
  std::array<GLuint, 2> buffers_{};
  // Where Show draws to.
  GLint windowFramebuffer_ = 0;
  GLint maxTextureSize_ = 0;

  std::unordered_map<TextureId, GlTexture> textures_;
  TextureId lastTexture_ = 0;
  TextureId white_ = 0;  // what shapes are cut from
  TextureId screen_ = 0;
  TextureId target_ = 0;
  int draws_ = 0;

  // Members so that DrawTriangles can reuse their memory from run to run.
  std::vector<GLsizei> pieceLengths_;
  std::vector<const void*> pieceStarts_;
};

// The window is still held here, and textures_, declared after it, is destroyed before it too.
GlDevice::~GlDevice() {
  glDeleteProgram(pictures_.name);
  glDeleteProgram(figures_.name);
  glDeleteBuffers(buffers_.size(), buffers_.data());
  glDeleteVertexArrays(1, &vertexArray_);
}

// Runs again after a lost context. The old names mean nothing then, so they are overwritten and
// not deleted.
void GlDevice::Open() {
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &maxTextureSize_);
  // Read before this device binds a framebuffer of its own.
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &windowFramebuffer_);
  pictures_ = LinkProgram(kPictureShader);
  figures_ = LinkProgram(kFigureShader);

  glGenVertexArrays(1, &vertexArray_);
  // Stays bound for good, as does the array buffer below; Draw relies on both when it uploads and
  // draws without binding anything.
  glBindVertexArray(vertexArray_);
  glGenBuffers(buffers_.size(), buffers_.data());
  glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
  const auto describe = [](Attribute attribute, int size, GLenum type, size_t offset) {
    glEnableVertexAttribArray(attribute);
    // Only bytes are scaled to fractions, so a colour of 255 arrives as 1.0, while a fill of 3
    // arrives as 3.0.
    glVertexAttribPointer(attribute, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  };
  describe(kPosition, 2, GL_FLOAT, offsetof(Vertex, x));
  describe(kPlace, 2, GL_FLOAT, offsetof(Vertex, u));
  describe(kColour, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, rgba));
  describe(kFill, 1, GL_UNSIGNED_INT, offsetof(Vertex, fill));

  glEnable(GL_BLEND);
  glEnable(GL_SCISSOR_TEST);

  // After a lost context it is already among textures_, and Restore brings it back with them.
  if (white_) return;
  white_ = CreateTexture(1, 1, Channels::Rgba, Filter::Point);
  WriteTexture(white_, {0, 0, 1, 1}, std::array<uint8_t, 4>{0xFF, 0xFF, 0xFF, 0xFF});
}

void GlDevice::Restore() {
  Open();
  for (auto& [id, texture] : textures_) texture.Restore();
  // A new context knows nothing of the target that was bound in the old one.
  SetTarget(target_);
}

GlTexture* GlDevice::Find(TextureId id) {
  const auto found = textures_.find(id);
  return found == textures_.end() ? nullptr : &found->second;
}

GlTexture& GlDevice::Get(TextureId id) {
  GlTexture* const texture = Find(id);
  if (!texture) throw std::invalid_argument("There is no texture " + std::to_string(id));
  return *texture;
}

TextureId GlDevice::CreateTexture(int width, int height, Channels channels, Filter filter) {
  // A size that can't be had gives 0, which is no texture's id since counting starts at 1.
  if (width < 1 || height < 1 || width > maxTextureSize_ || height > maxTextureSize_) return 0;
  textures_.try_emplace(++lastTexture_, width, height, channels, filter);
  return lastTexture_;
}

void GlDevice::WriteTexture(TextureId id, PixelRect area, std::span<const uint8_t> pixels) {
  Get(id).Write(area, pixels);
}

std::vector<uint8_t> GlDevice::ReadTexture(TextureId id, PixelRect area) {
  std::vector<uint8_t> pixels = Get(id ? id : screen_).Read(area);
  // Drawing must go on in the target, whatever Read has bound.
  SetTarget(target_);
  return pixels;
}

void GlDevice::SetScreen(TextureId picture) {
  screen_ = picture;
  // With target_ at 0 the new picture is the one to bind.
  SetTarget(target_);
}

void GlDevice::SetTarget(TextureId id) {
  // Remembered even if there is no such texture. The binding then stays as it was, but Clear and
  // Draw look for the target themselves and return.
  target_ = id;
  GlTexture* const texture = FindTarget();
  if (!texture) return;
  texture->BindFramebuffer();
  glViewport(0, 0, texture->GetWidth(), texture->GetHeight());
}

void GlDevice::Clear(uint32_t rgba) {
  const GlTexture* const target = FindTarget();
  if (!target) return;
  const auto [red, green, blue, alpha] = ToFractions(rgba);
  // glClear obeys both the scissor and the colour mask, and the last run may have left them
  // narrow.
  glDisable(GL_SCISSOR_TEST);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glClearColor(red, green, blue, target->HasAlpha() ? alpha : 1);
  glClear(GL_COLOR_BUFFER_BIT);
  glEnable(GL_SCISSOR_TEST);
}

void GlDevice::Draw(const Figures& figures) {
  const GlTexture* const target = FindTarget();
  if (!target) return;
  glBufferData(GL_ARRAY_BUFFER, figures.vertices.size_bytes(), figures.vertices.data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, figures.indices.size_bytes(), figures.indices.data(),
               GL_STREAM_DRAW);
  // A target without alpha is opaque from the start and stays so.
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, target->HasAlpha());

  const Placement& placement = figures.placement;
  // One pixel in OpenGL's span from -1 to 1. On a target 200 wide it is 0.01, so x = 50, unscaled
  // and unmoved, lands at -0.5, a quarter of the way across.
  const float unitX = 2.0f / static_cast<float>(target->GetWidth());
  const float unitY = 2.0f / static_cast<float>(target->GetHeight());
  for (const Run& run : figures.runs) {
    // OpenGL refuses negative sizes, and an empty area shows nothing, so the run isn't counted
    // either.
    if (run.scissor.width <= 0 || run.scissor.height <= 0) continue;
    const auto indices = figures.indices.subspan(run.firstIndex, run.indexCount);
    // The picture shader ignores colour and fill, so a single vertex that isn't a plain white
    // image sends the whole run to the other program.
    const bool isPicture = std::all_of(indices.begin(), indices.end(), [&](uint32_t index) {
      const Vertex& vertex = figures.vertices[index];
      return vertex.fill == Fill::Image && vertex.rgba == 0xFFFFFFFF;
    });
    const Program& program = Prepare(run, isPicture);
    // Uniforms belong to a program, and the run before may have used the other one.
    glUniform4f(program.placement, placement.scaleX * unitX, placement.scaleY * unitY,
                placement.x * unitX - 1, placement.y * unitY - 1);
    DrawTriangles(run);
    ++draws_;
  }
}

const Program& GlDevice::Prepare(const Run& run, bool isPicture) {
  SetBlend(run.blend);
  glScissor(run.scissor.x, run.scissor.y, run.scissor.width, run.scissor.height);
  BindTexture(0, run.image);
  if (isPicture) {
    glUseProgram(pictures_.name);
    return pictures_;
  }
  BindTexture(1, run.glyphs);
  glUseProgram(figures_.name);
  const auto [red, green, blue, alpha] = ToFractions(run.tint);
  glUniform4f(figures_.tint, red, green, blue, alpha);
  return figures_;
}

void GlDevice::BindTexture(int unit, TextureId id) {
  // Without an image the white pixel is bound, which leaves the vertex colour unchanged when
  // multiplied.
  if (const GlTexture* const texture = Find(id ? id : white_)) texture->Bind(unit);
}

void GlDevice::DrawTriangles(const Run& run) {
  const auto start = [](uint32_t index) {
    // With an index buffer bound, the pointer is read as an offset in bytes: index 6 starts at 24.
    return reinterpret_cast<const void*>(index * sizeof(uint32_t));
  };
  // Mesa's processor works in pieces of 1,023 indices, which would cut a rectangle in two and lose
  // its quick way to draw the rest.
  constexpr uint32_t kPiece = 1020;
  pieceLengths_.clear();
  pieceStarts_.clear();
  // 1,020 divides by 3 and by 6, so neither triangles nor rectangles of six indices are cut. 2,500
  // indices go as 1,020, 1,020 and 460.
  for (uint32_t drawn = 0; drawn < run.indexCount; drawn += kPiece) {
    pieceLengths_.push_back(std::min(kPiece, run.indexCount - drawn));
    pieceStarts_.push_back(start(run.firstIndex + drawn));
  }
  glMultiDrawElements(GL_TRIANGLES, pieceLengths_.data(), GL_UNSIGNED_INT, pieceStarts_.data(),
                      pieceLengths_.size());
}

void GlDevice::Show(TextureId id) {
  // Comes first, since the textures must exist in the new context before one is bound.
  if (IsContextLost()) {
    window_->RenewContext();
    Restore();
  }
  GlTexture& picture = Get(id);
  picture.BindFramebuffer();
  // Moves only the drawing side to the window; the picture stays bound for reading.
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, windowFramebuffer_);
  // The scissor would clip the copy as well.
  glDisable(GL_SCISSOR_TEST);
  const auto [width, height] = window_->GetSize();
  const bool fits = picture.GetWidth() == width && picture.GetHeight() == height;
  // The target's height runs from top to 0, which turns the picture over: its first row is the top
  // one, while the window's first row is at the bottom. Equal sizes are copied pixel for pixel,
  // others are smoothed.
  glBlitFramebuffer(0, 0, picture.GetWidth(), picture.GetHeight(), 0, height, width, 0,
                    GL_COLOR_BUFFER_BIT, fits ? GL_NEAREST : GL_LINEAR);
  glEnable(GL_SCISSOR_TEST);
  SetTarget(target_);
}

}  // namespace

// Needs a current context, because the constructor compiles the shaders at once. The device keeps
// a share in the window.
std::unique_ptr<ScreenDevice> MakeGlDevice(std::shared_ptr<GlWindow> window) {
  return std::make_unique<GlDevice>(std::move(window));
}

}  // namespace brothwick::host

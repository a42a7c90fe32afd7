#include "online/server/RequestQueue.h"

#include "framework/io/StreamUtil.h"
#include "runtime/util/Exception.h"

namespace brothwick {

bool ConnectTask::MayTryAgain(int64_t now) const {
  constexpr int64_t kDay = 24 * 60 * 60 * 1000;
  return (dayMax == -1 || (now - time) / kDay < dayMax) && (countMax == -1 || count < countMax);
}

void ConnectTask::Write(OutputStream& stream) const {
  StreamUtil::WriteString(stream, url);
  StreamUtil::WriteBoolean(stream, send.has_value());
  if (send) StreamUtil::WriteBlock(stream, send->Span());
  StreamUtil::WriteLong(stream, time);
  StreamUtil::WriteByte(stream, count);
  StreamUtil::WriteByte(stream, dayMax);
  StreamUtil::WriteByte(stream, countMax);
}

void ConnectTask::Load(InputStream& stream) {
  url = StreamUtil::ReadString(stream);
  send.reset();
  if (StreamUtil::ReadBoolean(stream)) send = StreamUtil::ReadBlock(stream).value_or(ByteArray());
  time = StreamUtil::ReadLong(stream);
  count = StreamUtil::ReadByte(stream);
  dayMax = StreamUtil::ReadByte(stream);
  countMax = StreamUtil::ReadByte(stream);
}

std::optional<ConnectTask> RequestQueue::TryFirst() {
  if (tasks_.IsEmpty()) return {};
  tasks_[0].count++;
  return tasks_[0];
}

void RequestQueue::Write(OutputStream& stream) const {
  StreamUtil::WriteInt(stream, tasks_.Size());
  for (const ConnectTask& task : tasks_) task.Write(stream);
}

void RequestQueue::Load(InputStream& stream) {
  const int count = StreamUtil::ReadInt(stream);
  if (count < 0) throw IOException(u"A stored queue claims a negative length");
  tasks_.RemoveAllElements();
  for (int i = 0; i < count; i++) {
    tasks_.AddElement({});
    tasks_.LastElement().Load(stream);
  }
}

}  // namespace brothwick

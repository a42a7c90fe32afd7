# Sourced by ./play and ./check: installs missing packages and builds a preset.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

say() { printf '\033[1m== %s\033[0m\n' "$*"; }
fail() { printf '\033[1;31m== %s\033[0m\n' "$*" >&2; exit 1; }

install_packages() {
  local wanted missing=() as_root=()
  mapfile -t wanted < <(grep -v '^#' packages.txt)
  for package in "${wanted[@]}"; do
    [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  command -v apt-get >/dev/null || fail "Please install with your system's package manager: ${missing[*]}"
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || fail "Please install as root: apt-get install ${missing[*]}"
    as_root=(sudo)
  fi
  say "Installing ${missing[*]}"
  "${as_root[@]}" apt-get update -qq || fail "The package lists could not be fetched. Is there a network?"
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
    apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null \
    || fail "Some packages could not be installed: see above. Is there a network, is the disk full?"
}

build() {  # build PRESET [TARGET…]
  local preset=$1
  shift
  if [ ! -f "build/$preset/build.ninja" ]; then
    cmake --preset "$preset" >"/tmp/brothwick-configure.$$" 2>&1 \
      || { cat "/tmp/brothwick-configure.$$" >&2; fail "The build could not be set up: see above."; }
    rm -f "/tmp/brothwick-configure.$$"
  fi
  cmake --build --preset "$preset" ${1:+--target "$@"} || fail "The build failed: see above."
}

# Sourced by ./play and ./check: installs missing packages and builds a preset.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

say() { printf '\033[1m== %s\033[0m\n' "$*"; }
fail() { printf '\033[1;31m== %s\033[0m\n' "$*" >&2; exit 1; }

install_packages() {  # install_packages [FURTHER…]
  local wanted missing=() as_root=() line
  mapfile -t wanted < <(grep -v '^#' packages.txt)
  for package in "${wanted[@]}" "$@"; do
    [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  command -v apt-get >/dev/null || fail "Please install with your system's package manager: ${missing[*]}"
  line="apt-get install --no-install-recommends ${missing[*]}"
  say "Some packages are missing. To install them and build the game takes some minutes and 2 GB"
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null && sudo true \
      || fail "Please let somebody who may install packages run: $line"
    as_root=(sudo)
  fi
  say "$line"
  # A source that is gone is no reason to stop: the others may have everything.
  "${as_root[@]}" apt-get update -q || true
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
    apt-get install -y -q --no-install-recommends "${missing[@]}" \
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

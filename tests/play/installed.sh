cmake --install "$(dirname "$program")" --prefix "$PWD/usr" --strip >/dev/null
program=$PWD/usr/bin/brothwick

# "Unspecified" is all there is. Its list of files has a name of its own, so the one by which a player
# removes his game stays as it is.
cmake --install "$(dirname "$program")" --component Unspecified --prefix "$PWD/usr" --strip >/dev/null
program=$PWD/usr/bin/brothwick
# The desktop's menu starts the program where it is, which is another place in each run.
entry=$PWD/usr/share/applications/brothwick.desktop
grep -qxF "Exec=\"$program\"" "$entry"
rm "$entry"

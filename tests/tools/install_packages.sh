#!/usr/bin/env bash
# What ./play and ./check do where packages are missing. Stand-ins take the place of the system's commands:
# nothing is installed.
set -euo pipefail
build=$(cd "$(dirname "$0")/../../tools" && pwd)/build.sh
work=$(mktemp -d)
trap 'rm -r "$work"' EXIT

stand_in() { printf '#!/bin/bash\n%s\n' "$2" >"$work/$1"; chmod +x "$work/$1"; }

expect() {  # expect WHO SUDO UPDATE INSTALL RESULT: exit codes of the three commands
  stand_in id "echo $1"
  stand_in dpkg-query 'exit 1'
  stand_in sudo "[ $2 = 0 ] || exit 1; exec \"\$@\""
  stand_in apt-get "case \$1 in update) exit $3 ;; *) exit $4 ;; esac"
  local said
  said=$(PATH=$work:$PATH bash -c "source '$build'; install_packages; echo ready" 2>&1) || true
  [[ $(tail -1 <<<"$said") == *"$5"* ]] && return
  printf 'With %s this should end in "%s":\n%s\n' "$*" "$5" "$said"
  exit 1
}

expect 0 1 0 0 ready
expect 1000 0 0 0 ready
expect 1000 0 100 0 ready  # a source of packages is gone, and the others have everything
expect 1000 1 0 0 'run: apt-get install'
expect 1000 0 0 100 'Is there a network'

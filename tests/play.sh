#!/usr/bin/env bash
# Plays a script on the silent host, twice side by side: tests/play.sh PROGRAM SCRIPT FOLDER
# Each run begins with an empty folder, where its saves and pictures stay for whoever wants to see
# them. Both must end well, complain of nothing and leave the same, byte for byte. A file of the
# script's name that ends in ".sh" prepares the folder, and may choose another program, further
# options, or expect complaints.
set -euo pipefail
program=$1 script=$2 folder=$3 options=() complains=
rm -rf "$folder"
play() {
  cd "$1"
  if [ -f "${script%.txt}.sh" ]; then source "${script%.txt}.sh"; fi
  "$program" --silent --data data --seed 1 "${options[@]}" --script "$script" 2>errors && code=0 || code=$?
  cat errors >&2
  if [ -s errors ] && [ -z "$complains" ]; then exit 1; fi
  exit $code
}
runs=()
for run in first second; do
  mkdir -p "$folder/$run"
  play "$folder/$run" &
  runs+=($!)
done
for run in "${runs[@]}"; do wait "$run"; done
# All but what names the server's port, or was made from it.
diff -r -I ^BATCH_CONNECTION= -I batch.php -I 127.0.0.1: "$folder/first" "$folder/second"

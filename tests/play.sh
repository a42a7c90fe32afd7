#!/usr/bin/env bash
# Plays a script on the silent host, twice side by side: tests/play.sh PROGRAM SCRIPT FOLDER
# Each run begins with an empty folder, where its saves and pictures stay for whoever wants to see
# them. Both must end well and leave the same, byte for byte. A file of the script's name that ends
# in ".sh" prepares the folder, and may choose another program or further options.
set -euo pipefail
program=$1 script=$2 folder=$3 options=()
rm -rf "$folder"
play() {
  cd "$1"
  if [ -f "${script%.txt}.sh" ]; then source "${script%.txt}.sh"; fi
  exec "$program" --silent --data data --seed 1 "${options[@]}" --script "$script"
}
runs=()
for run in first second; do
  mkdir -p "$folder/$run"
  play "$folder/$run" &
  runs+=($!)
done
for run in "${runs[@]}"; do wait "$run"; done
diff -r "$folder/first" "$folder/second"

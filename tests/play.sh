#!/usr/bin/env bash
# Plays a script on the silent host, twice side by side: tests/play.sh PROGRAM SCRIPT FOLDER
# Each run begins with an empty folder, where its saves and pictures stay for whoever wants to see
# them. Both must end well and leave the same, byte for byte.
set -euo pipefail
program=$1 script=$2 folder=$3
rm -rf "$folder"
runs=()
for run in first second; do
  mkdir -p "$folder/$run"
  (cd "$folder/$run" && exec "$program" --silent --data data --seed 1 --script "$script") &
  runs+=($!)
done
for run in "${runs[@]}"; do wait "$run"; done
diff -r "$folder/first" "$folder/second"

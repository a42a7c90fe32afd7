# Somebody has sent his game to support from another folder.
program=$(dirname "$program")/tools/server
mkdir sender
cp -r "$(dirname "$script")/../game/records/saves/102/rs" sender
"$program" --silent --data sender --seed 1 --script "$(dirname "$script")/support/send.txt"

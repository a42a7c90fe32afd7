# There is a saved game.
"$program" --silent --data data --seed 1 --script "$(dirname "$script")/new_game.txt"

# A game is saved, and its record damaged.
"$program" --silent --data data --seed 1 --script "$(dirname "$script")/new_game.txt"
echo "This was the saved game." >data/rs/0001
complains=yes

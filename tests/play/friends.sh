# Two players of one server: Yoko has given herself a name, and Tate has asked to be a friend.
program=$(dirname "$program")/tools/server
plays=$(dirname "$script")
for player in data other; do
  mkdir $player
  cp -r "$plays/../game/records/saves/102/rs" $player
done
"$program" --silent --data data --seed 1 --script "$plays/friends/yoko.txt"
"$program" --silent --data other --seed 1 --script "$plays/friends/tate.txt"
"$program" --silent --data data --seed 1 --script "$plays/friends/meet.txt"
program=${program%/tools/server}/brothwick
sed -i /BATCH_CONNECTION/d {data,other}/settings  # holds the server's port

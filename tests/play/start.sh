# Another program keeps its data next door.
mkdir Data game
ln "$program" game/brothwick
ln -s "$(dirname "$program")"/Data game/Data
program=game/brothwick

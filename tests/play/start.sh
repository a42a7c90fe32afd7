# Another program keeps its data next door.
mkdir Data game
ln "$program" game/brothwick
ln -s "$(dirname "$program")"/Data game/Data
program=game/brothwick
# The player's own language is none of the game's.
mkdir data
echo LANGUAGE_EMULATION=fr-FR >data/settings

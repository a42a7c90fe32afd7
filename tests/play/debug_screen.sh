# Developers look into a game that has been played for years.
options+=(--debug)
mkdir -p data
cp -r "$(dirname "$script")/../game/records/saves/101/rs" data/

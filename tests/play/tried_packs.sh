# An earlier build has fetched packs. This one is newer, and begins with its own.
mkdir -p build/tools
cp -pr "$(dirname "$program")"/{brothwick,Data} build
cp "$(dirname "$program")/tools/server" build/tools
# With the developers' tools the game tells of each request.
program=$PWD/build/tools/server options+=(--debug) complains=yes
"$program" --silent --debug --data data --seed 1 --script <(cat <<'END'
until form TitleForm; frames 3; key SELECT; frames 10; key 0; until form DebugForm; frames 3; choose アプリ内リソース使用中
key DOWN; key SELECT; until form BootForm; until form TitleForm; frames 3; key SELECT; frames 10
key 0; until form DebugForm; frames 3; choose DLデータリソース使用中
END
)
touch -d 2030-01-01 build/Data/xls.dat

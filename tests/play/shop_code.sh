# The player has redeemed a code and closed the program before he heard of its gifts. On the next
# day he has had them. Today there is no server.
mkdir data
cp -r "$(dirname "$script")/../game/records/saves/102/rs" data
run() { "$(dirname "$program")/tools/server" --silent --data data --seed 1 --script "$1"; }
run <(cat <<'END'
until form TitleForm; until user 1001; frames 3; choose ゲーム開始; frames 10; key SELECT
until form GameForm; read; expect medals 77
soft ﾒﾆｭｰ; frames 10; key RIGHT; frames 5; choose もなかショップ; until screen 101; frames 5
soft ｺｰﾄﾞ; text ramen; until screen 103
END
)
run <(cat <<'END'
until form TitleForm; frames 3; choose ゲーム開始; frames 10; key SELECT
until form GameForm; expect medals 77; read; expect medals 89
END
)

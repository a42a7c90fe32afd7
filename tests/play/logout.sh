# The player logs out while a window is open, two months after the last save.
cat >before <<'PLAY'
until form TitleForm; frames 3; key SELECT; frames 2
key SELECT; frames 2; key SELECT; text テスト屋
play screen 86; frames 10; key SELECT
until screen 1; frames 5; key SELECT; until screen 86; read
play month 5; read; frames 300; read; log date
soft ﾒﾆｭｰ; until screen 2; frames 20; logout
PLAY
"$program" --silent --data data --seed 1 --script before

# Yesterday the player has turned the music up and the effects off.
"$program" --silent --data data --seed 1 --script <(cat <<'END'
until form TitleForm; frames 3; key SELECT; frames 2
soft 設定; until screen 5; frames 2
key RIGHT; key DOWN; key LEFT; key LEFT; key LEFT; shot settings.png
soft 戻る; until form TitleForm
END
)

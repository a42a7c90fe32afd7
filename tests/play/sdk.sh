options+=(--set sdk=script)
mkdir data
cp -r "$(dirname "$script")/../game/records/saves/102/rs" data
# Yesterday the player has paid for the second of his orders, and then closed the program.
run() { "$program" --silent --data data --seed 1 "${options[@]}" --script "$1"; }
run <(cat <<'END'
until form TitleForm; sdk QV_SetPayChannelID c
sdk GetPayOrderIDSucess "o1\tr1"; sdk GetPayOrderIDSucess "o2\tr2"; sdk GetPayOrderIDSucess "o3\tr1"
sdk FinishPayOrder o1; sdk GetPayOrderIDSucess "o4\tr3"
END
)
run <(cat <<'END'
until form TitleForm; sdk TQAndroidPaySucess "c\tr2\tpack\ttoken\tsignature"
END
)
grep -qP '^PayStoreData=o4\tr3\t1\tc\t.*\\no2\tr2\t2\tc\tpack\ttoken\tsignature\t.*\\no3\tr1\t1\tc\t' data/settings
program=$(dirname "$program")/tools/server

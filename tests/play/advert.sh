program=$(dirname "$program")/tools/server options=(--adverts)
"$program" --silent --data data --script <(echo "until form TitleForm; frames 30; expect form TitleForm")

mkdir -p data/rs
echo "This was the system record." >data/rs/0000
complains=yes

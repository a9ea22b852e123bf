import Mahjong.Account

BuyChipsSkin {}

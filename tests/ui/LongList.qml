import Game.ui

GList {}

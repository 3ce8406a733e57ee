import Game.market
import Game.ui

GRow {
    required property ItemSuggestionEntry screen

    widget: screen.name
}

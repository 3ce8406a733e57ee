import Game.market
import Game.ui

GRow {
    required property ItemSuggestionEntry viewModel

    widget: viewModel.name
}

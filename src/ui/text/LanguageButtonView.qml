import Game.ui

GButton {
    required property LanguageButton viewModel

    widget: viewModel.button
}

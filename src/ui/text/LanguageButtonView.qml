import Game.ui

GButton {
    required property LanguageButton screen

    widget: screen.button
}

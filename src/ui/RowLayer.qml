import Game.ui

/// The delegate for a list declared with ROWS: `Repeater { model: view.screen.items; RowLayer { width: list.width } }`.
ScreenLayer {
    required property Screen row
    screen: row
}

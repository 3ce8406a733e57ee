import Game.ui

/// The delegate that draws a row of ROWS: `Repeater { model: view.screen.items; RowLayer { width: list.width } }`.
ScreenLayer {
    required property Screen row
    screen: row
}

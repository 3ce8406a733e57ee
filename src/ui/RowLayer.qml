import Game.ui

/// The delegate for a list declared with ROWS: `Repeater { model: view.viewModel.items; RowLayer { width: list.width } }`.
ViewLayer {
    required property ViewModel row
    viewModel: row
}

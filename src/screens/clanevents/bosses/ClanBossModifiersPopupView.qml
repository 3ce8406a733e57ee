pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanBossModifiersPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 520

    Column {
        id: list
        spacing: Theme.groupGap

        GText { width: list.width; widget: view.viewModel.description; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Repeater { model: view.viewModel.modifiers; RowLayer { width: list.width } }
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidTaskSelectionPopup viewModel

    popup: viewModel
    title: viewModel.title
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: parent.width; widget: view.viewModel.milestones; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GridLayout {
            id: entries
            width: content.width
            columns: 3
            columnSpacing: 10
            rowSpacing: 10

            GRepeater {
                model: view.viewModel.entries
                RowLayer { Layout.preferredWidth: Math.floor((entries.width + 10) / 3) - 10; Layout.fillHeight: true }
            }
        }
    }
}

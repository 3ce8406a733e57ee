pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPanel {
    id: view
    required property GroupMemberInfo viewModel

    implicitHeight: content.height + 2 * content.y

    Column {
        id: content
        x: 16
        y: 14
        width: parent.width - 2 * x
        spacing: Theme.gap

        GText { width: parent.width; widget: view.viewModel.description; wrapMode: Text.Wrap; lineHeight: 1.25 }
        Flow {
            width: parent.width
            spacing: 6

            Repeater {
                model: view.viewModel.loot
                RowLayer { width: 44; height: 44 }
            }
        }
    }
}

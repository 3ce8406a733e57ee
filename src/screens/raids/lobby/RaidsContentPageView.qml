pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPage {
    id: view
    required property RaidsContentPage viewModel

    page: viewModel
    emptyHeight: viewModel.menu.visible ? height - 370 : 0

    Row {
        anchors { right: parent.right; bottom: parent.top; bottomMargin: 11 } // Right of the tabs.
        spacing: Theme.gap

        Rectangle {
            width: headerButtons.width
            height: headerButtons.height
            radius: Theme.radius
            color: Qt.alpha(Theme.topBar, 0.85)

            Row {
                id: headerButtons
                ViewLayer { viewModel: view.viewModel.invitations }
                ViewLayer { viewModel: view.viewModel.chat }
            }
        }
        GButton { widget: view.viewModel.viewOpenLobbies; icon.name: "three-friends"; text: qsTr("open_parties") }
    }
    Item {
        anchors.fill: parent
        visible: view.viewModel.menu.visible

        Repeater {
            model: view.viewModel.entryPages
            RowLayer { anchors.fill: parent }
        }
    }
    ViewLayer { viewModel: view.viewModel.lobby; anchors.fill: parent }
}

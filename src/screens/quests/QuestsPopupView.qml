import QtQuick
import Game.quests
import Game.ui

GPopup {
    id: view
    required property QuestsPopup viewModel

    popup: viewModel
    caption: qsTr("quests")
    frameWidth: 960

    Item {
        implicitHeight: view.maxContentHeight

        ViewLayer { width: parent.width; height: 41; viewModel: view.viewModel.tabs }
        ViewLayer { anchors { fill: parent; topMargin: 49 } viewModel: view.viewModel.daily }
        ViewLayer { anchors { fill: parent; topMargin: 49 } viewModel: view.viewModel.weekly }
    }
}

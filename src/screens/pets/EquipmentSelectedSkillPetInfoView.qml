import QtQuick
import Game.pets
import Game.ui

Column {
    id: view
    required property EquipmentSelectedSkillPetInfo viewModel

    spacing: 10

    ViewLayer { width: parent.width; viewModel: view.viewModel.summary }
    Item {
        width: parent.width
        height: 38

        GText { widget: view.viewModel.taskProgress; text: widgetText.replace(/(\d)\/(\d)/, "$1 / $2"); width: parent.width; font: Theme.noteBold; textColor: Theme.secondaryText }
        GBar { y: 24; width: parent.width; value: view.viewModel.taskProgress.value; Accessible.ignored: true }
    }
    Item {
        width: parent.width
        height: 44

        ViewLayer { viewModel: view.viewModel.taskDropdown; width: parent.width - 52; height: 44 }
        GButton { anchors.right: parent.right; widget: view.viewModel.info; kind: "icon"; icon.name: "info"; text: qsTr("pet_about_work") }
    }
}

import QtQuick
import Game.pets
import Game.ui

Column {
    id: view
    required property EquipmentSelectedSkillPetInfo screen

    spacing: 10

    ScreenLayer { width: parent.width; screen: view.screen.summary }
    Item {
        width: parent.width
        height: 38

        GText { widget: view.screen.taskProgress; text: widgetText.replace(/(\d)\/(\d)/, "$1 / $2"); width: parent.width; font: Theme.noteBold; textColor: Theme.secondaryText }
        GBar { y: 24; width: parent.width; value: view.screen.taskProgress.value; Accessible.ignored: true }
    }
    Item {
        width: parent.width
        height: 44

        ScreenLayer { screen: view.screen.taskDropdown; width: parent.width - 52; height: 44 }
        GButton { anchors.right: parent.right; widget: view.screen.info; kind: "icon"; icon.name: "info"; text: qsTr("pet_about_work") }
    }
}

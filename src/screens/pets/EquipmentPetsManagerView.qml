pragma ComponentBehavior: Bound
import QtQuick
import Game.pets
import Game.ui

/// The list, with the details beside it on a phone and otherwise below it.
Item {
    id: view
    required property EquipmentPetsManager screen

    readonly property int detailsWidth: Theme.phone ? (width - Theme.groupGap) * 0.56 : width

    implicitWidth: Theme.phone && !screen.noPetsOwned.visible ? 540 : 0

    GText {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.screen.noPetsOwned
        text: qsTr("no_pets_owned")
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        color: Theme.muted
    }
    GList {
        id: list
        y: Theme.gap
        width: Theme.phone ? view.width - view.detailsWidth - Theme.groupGap : view.width
        height: (Theme.phone ? view.height : details.y) - y - Theme.gap
        model: view.screen.pets
        delegate: RowLayer { width: list.availableWidth }
    }
    Item {
        id: details
        x: view.width - width
        y: Theme.phone ? Theme.gap : view.height - height
        width: view.detailsWidth
        // Keeps the largest height, so that the list does not move when another pet is selected.
        height: view.screen.noPetsOwned.visible ? 0 : maxHeight

        readonly property real currentHeight: Math.max(skillPet.visible ? skillPet.height : 0, combatPet.visible ? combatPet.height : 0)
        property real maxHeight: 0
        onCurrentHeightChanged: maxHeight = Math.max(maxHeight, currentHeight)

        ScreenLayer { id: skillPet; width: parent.width; screen: view.screen.selectedSkillPet }
        ScreenLayer { id: combatPet; width: parent.width; screen: view.screen.selectedCombatPet }
    }
    GLine {
        visible: !Theme.phone && details.height > 0
        y: details.y - Theme.gap
        width: parent.width
        height: 1
        color: Theme.disabledLine
    }
}

pragma ComponentBehavior: Bound
import QtQuick
import Game.pets
import Game.ui

/// The list, with the details beside it on a phone and otherwise below it.
Item {
    id: view
    required property EquipmentPetsManager viewModel

    readonly property int detailsWidth: Theme.phone ? (width - Theme.groupGap) * 0.56 : width

    implicitWidth: Theme.phone && !viewModel.noPetsOwned.visible ? 540 : 0

    GText {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.noPetsOwned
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
        model: view.viewModel.pets
        delegate: RowLayer { width: list.availableWidth }
    }
    Item {
        id: details
        x: view.width - width
        y: Theme.phone ? Theme.gap : view.height - height
        width: view.detailsWidth
        // Keeps the largest height, so that the list does not move when another pet is selected.
        height: view.viewModel.noPetsOwned.visible ? 0 : maxHeight

        readonly property real currentHeight: Math.max(skillPet.visible ? skillPet.height : 0, combatPet.visible ? combatPet.height : 0)
        property real maxHeight: 0
        onCurrentHeightChanged: maxHeight = Math.max(maxHeight, currentHeight)

        ViewLayer { id: skillPet; width: parent.width; viewModel: view.viewModel.selectedSkillPet }
        ViewLayer { id: combatPet; width: parent.width; viewModel: view.viewModel.selectedCombatPet }
    }
    GLine {
        visible: !Theme.phone && details.height > 0
        y: details.y - Theme.gap
        width: parent.width
        height: 1
        color: Theme.disabledLine
    }
}

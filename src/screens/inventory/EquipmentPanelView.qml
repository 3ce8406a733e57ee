pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.inventory

/// Shows the bonuses below the equipment slots, or beside them on phones.
Item {
    id: view
    required property EquipmentPanel viewModel

    readonly property int cardWidth: (bonuses.item as UIEquipmentBonusesView)?.cardWidth ?? 0

    implicitWidth: Theme.phone ? bonuses.x + cardWidth : 3 * cardWidth + 2 * Theme.gap

    ViewLayer {
        id: loadouts
        viewModel: view.viewModel.loadouts
        width: parent.width
        height: 44
    }
    ViewLayer {
        id: figure
        viewModel: view.viewModel.figure
        x: Theme.phone ? 0 : (parent.width - width) / 2
        y: loadouts.height + 4
        width: 299
        height: width
    }
    ViewLayer {
        id: bonuses
        viewModel: view.viewModel.bonuses
        x: Theme.phone ? figure.width + Theme.groupGap : 0
        y: Theme.phone ? figure.y : figure.y + figure.height + 4
        width: parent.width - x
    }
    GText {
        anchors.bottom: parent.bottom
        width: parent.width
        height: Theme.phone ? 20 : 38
        verticalAlignment: Text.AlignBottom
        text: Theme.phone ? qsTr("how_to_wear_items_by_touch") : qsTr("how_to_wear_items")
        font: Theme.note
        color: Theme.muted
        shrinkToFit: true
    }
}

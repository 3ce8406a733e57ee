pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.inventory

/// The bonuses stand below the figure, or beside it where the panel is low.
Item {
    id: view
    required property EquipmentPanel screen

    readonly property bool low: height < 406
    readonly property int cardWidth: (bonuses.item as UIEquipmentBonusesView)?.cardWidth ?? 0

    implicitWidth: low ? bonuses.x + cardWidth : 3 * cardWidth + 2 * Theme.gap

    EquipmentFigure {
        id: figure
        x: view.low ? 0 : (parent.width - width) / 2
        y: 4
        places: view.screen.places
        slotSize: view.low ? 55 : 60
    }
    ScreenLayer {
        id: bonuses
        screen: view.screen.bonuses
        x: view.low ? figure.width + Theme.groupGap : 0
        y: view.low ? figure.y : figure.y + figure.height + Theme.gap
        width: parent.width - x
    }
    GText {
        anchors.bottom: parent.bottom
        width: parent.width
        height: 38
        verticalAlignment: Text.AlignBottom
        text: Theme.touch ? qsTr("how_to_wear_items_by_touch") : qsTr("how_to_wear_items")
        font: Theme.note
        color: Theme.muted
        fitted: true
    }
}

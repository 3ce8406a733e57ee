import QtQuick
import Game.ui

/// A setting, with its name on the left and its control on the right.
Item {
    id: line

    property Widget name: null
    property alias text: caption.text
    default property alias control: holder.data

    width: parent.width
    height: 48

    GText {
        id: caption
        anchors.verticalCenter: parent.verticalCenter
        width: holder.x - Theme.groupGap
        widget: line.name
        font: Theme.label
        shrinkToFit: true
    }
    Item {
        id: holder
        x: 268
        y: 2
        width: parent.width - x
        height: 44
    }
}

import QtQuick
import Game.ui

/// A frame around several GChoice side by side, which all get the same width.
GBox {
    id: frame

    default property alias choices: row.data

    implicitWidth: row.implicitWidth + 4
    implicitHeight: 44
    radius: Theme.radius
    color: Theme.recessed
    borderColor: Theme.inputBorder
    borderWidth: 1

    Row {
        id: row
        x: 2
        y: 2
        width: parent.width - 4
        height: parent.height - 4
        onWidthChanged: frame.resizeChoices()
        onChildrenChanged: frame.resizeChoices()
    }

    function resizeChoices() {
        const count = row.children.length
        for (let i = 0; i < count; ++i) {
            row.children[i].width = row.width / count
            row.children[i].height = row.height
        }
    }
}

import QtQuick
import Game.leaderboards
import Game.ui

/// Simpler than a `GRow`, because the list creates about a dozen of these in one frame.
GSelectable {
    id: view
    required property LeaderboardsTopListEntry viewModel
    readonly property real textX: 56

    widget: viewModel.button
    implicitHeight: 46

    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.accessibleName([rank.text, text, value.text])

    background: Rectangle {
        radius: view.showHovered ? Theme.radius : 0
        color: view.showHovered ? Theme.hover : "transparent"

        GLine {
            visible: !view.showHovered
            x: view.textX
            y: parent.height - 1
            width: parent.width - x - 8
            height: 1
            color: Theme.disabledLine
        }
    }
    GFocusRing { visible: view.showFocus; distance: 2 }

    Text {
        id: rank
        width: 36
        height: parent.height
        text: view.viewModel.rank.text
        textFormat: Text.PlainText
        font: Theme.bold
        color: Theme.info
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
    }
    GIcon {
        x: view.textX - 2
        anchors.verticalCenter: parent.verticalCenter
        visible: name !== ""
        name: view.icon.name
        size: 34
        iconPalette: view.widget.iconPalette
    }
    Text {
        x: view.icon.name ? 100 : view.textX
        width: value.x - x - 8
        height: parent.height
        text: view.text
        textFormat: Text.PlainText
        elide: Text.ElideRight
        font: Theme.bold
        color: Theme.text
        verticalAlignment: Text.AlignVCenter
    }
    Text {
        id: value
        anchors { right: parent.right; rightMargin: 12 }
        height: parent.height
        text: view.viewModel.value.text
        textFormat: Text.PlainText
        font: Theme.bold
        color: Theme.text
        verticalAlignment: Text.AlignVCenter
    }
}

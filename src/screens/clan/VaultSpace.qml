import Game.ui

/// How many kinds of items a house lets the vault hold.
GText {
    id: line

    leftPadding: 26

    GIcon { anchors.verticalCenter: parent.verticalCenter; name: "chest"; size: 18; color: line.color; GHint { text: qsTr("vault") } }
}

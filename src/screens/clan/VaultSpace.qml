import Game.ui

/// The number of vault slots that a house provides.
GText {
    id: line

    leftPadding: 26

    GIcon { anchors.verticalCenter: parent.verticalCenter; name: "chest"; size: 18; color: line.color; GHint { text: qsTr("vault") } }
}

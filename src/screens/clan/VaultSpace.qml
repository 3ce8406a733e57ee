import Game.ui

/// The number of vault slots that a house provides.
GText {
    id: label

    leftPadding: 26

    GIcon { anchors.verticalCenter: parent.verticalCenter; name: "chest"; size: 18; color: label.color; GHint { text: qsTr("vault") } }
}

import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property ClanBossLootEntry screen

    implicitHeight: 56

    ScreenLayer { screen: view.screen.item; width: 50; height: 50 }
    GText { x: 60; width: parent.width - x; height: 50; verticalAlignment: Text.AlignVCenter; text: view.screen.username.text; shrinkToFit: true }
}

import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    required property SettingsPopupAudioTab screen

    GText { width: parent.width; text: qsTr("the_game_is_silent"); tone: Theme.soft; wrapMode: Text.Wrap }
}

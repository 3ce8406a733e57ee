import QtQuick
import Game.settings
import Game.ui

SettingsPage {
    required property SettingsPopupAudioTab viewModel

    GText { width: parent.width; text: qsTr("the_game_is_silent"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
}

import QtQuick
import Game.quests
import Game.ui

GRow {
    required property SelectedPetDropEntry screen

    widget: screen.item
    value: screen.owned.visible ? qsTr("pet_owned") : qsTr("pet_not_owned")
}

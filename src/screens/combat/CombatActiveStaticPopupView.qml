import QtQuick
import Game.combat
import Game.ui

GActivityBanner {
    id: view
    required property CombatActiveStaticPopup screen

    widget: screen.banner
    picture: screen.monster.icon
    title: screen.monster.text
    note: qsTr("fight_goes_on")
    back { widget: screen.returnToCombat; icon.name: "crossed-swords"; text: qsTr("return_to_fight") }
    leave { widget: screen.exitCombat; text: qsTr("leave_fight") }
}

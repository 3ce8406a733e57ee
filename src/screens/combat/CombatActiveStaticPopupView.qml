import QtQuick
import Game.combat
import Game.ui

GActivityBanner {
    id: view
    required property CombatActiveStaticPopup viewModel

    widget: viewModel.banner
    picture: viewModel.monster.icon
    title: viewModel.monster.text
    note: qsTr("fight_goes_on")
    back { widget: viewModel.returnToCombat; icon.name: "crossed-swords"; text: qsTr("return_to_fight") }
    leave { widget: viewModel.exitCombat; text: qsTr("leave_fight") }
}

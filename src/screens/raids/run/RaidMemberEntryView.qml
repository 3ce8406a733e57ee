import QtQuick
import Game.raids
import Game.ui

GRow {
    id: view
    required property RaidMemberEntry viewModel

    widget: viewModel.button
    text: ""
    Accessible.name: line.plainText

    GHint { text: view.viewModel.damageTooltip.visible ? qsTr("raid_damage_dealt") + " / " + qsTr("raid_damage_taken") : "" }
    GText {
        id: line
        x: 12
        width: parent.width - 2 * x
        height: parent.height - 2
        verticalAlignment: Text.AlignVCenter
        widget: view.viewModel.nameAndActivity
        shrinkToFit: true
        font: Theme.small
        readAloud: false
    }
}

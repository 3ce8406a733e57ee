pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPopup {
    id: view
    required property RaidSummaryPopup viewModel

    popup: viewModel
    caption: qsTr("raid_summary")

    Column {
        id: content

        GText { width: parent.width; widget: view.viewModel.timeTaken; font: Theme.largeBold; bottomPadding: Theme.gap }
        Item {
            visible: fighterRows.count > 0
            width: parent.width
            height: 24

            GText { x: parent.width * 0.44; text: qsTr("raid_damage_dealt"); font: Theme.note; color: Theme.muted }
            GText { x: parent.width * 0.64; text: qsTr("raid_damage_taken"); font: Theme.note; color: Theme.muted }
        }
        Repeater {
            id: fighterRows
            model: view.viewModel.fighters
            RowLayer { width: content.width }
        }
        Repeater {
            model: view.viewModel.guardians
            RowLayer { width: content.width }
        }
        GText { width: parent.width; widget: view.viewModel.rewardWaits; topPadding: Theme.gap; textColor: Theme.muted; wrapMode: Text.Wrap }
    }
}

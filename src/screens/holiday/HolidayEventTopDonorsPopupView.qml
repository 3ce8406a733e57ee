pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.holiday
import Game.ui

GPopup {
    id: view
    required property HolidayEventTopDonorsPopup viewModel

    component Donors: Column {
        id: list
        required property string caption
        property alias entries: rows.model

        Layout.fillWidth: true
        Layout.preferredWidth: 1
        Layout.alignment: Qt.AlignTop

        Row {
            spacing: Theme.gap

            GIcon { widget: view.viewModel.currency; size: 28 }
            GText { height: 28; text: list.caption; font: Theme.largeBold; verticalAlignment: Text.AlignVCenter }
        }
        Repeater {
            id: rows
            RowLayer { width: list.width }
        }
        GText { visible: rows.count === 0; text: qsTr("holiday_no_donors"); textColor: Theme.muted }
    }

    popup: viewModel
    caption: qsTr("holiday_top_donors")
    frameWidth: 760

    RowLayout {
        spacing: Theme.groupGap

        Donors { caption: qsTr("players"); entries: view.viewModel.players }
        Donors { caption: qsTr("clans"); entries: view.viewModel.clans }
    }
}

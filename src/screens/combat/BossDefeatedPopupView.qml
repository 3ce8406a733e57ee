import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

GPopup {
    id: view
    required property BossDefeatedPopup screen

    popup: screen
    title: screen.title
    frameWidth: 372
    firstFocus: close

    ColumnLayout {
        spacing: Theme.gap

        GText { widget: view.screen.description; wrapMode: Text.Wrap; horizontalAlignment: Text.AlignHCenter; Layout.fillWidth: true }
        GIcon { widget: view.screen.item; size: 110; Layout.alignment: Qt.AlignHCenter; Layout.topMargin: Theme.gap }
        GText { widget: view.screen.itemName; font: Theme.largeBold; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true; Layout.fillWidth: true }
        GText { widget: view.screen.amount; textColor: Theme.muted; Layout.alignment: Qt.AlignHCenter }
        GButton { id: close; text: qsTr("close"); kind: "main"; Layout.fillWidth: true; Layout.topMargin: Theme.gap; onClicked: view.screen.close.click() }
    }
}

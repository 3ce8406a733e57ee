import QtQuick
import Game.ui
import Game.menu

Item {
    id: view
    required property HeaderButton viewModel

    readonly property Widget badge: viewModel.badge

    implicitWidth: viewModel.button.visible ? button.width : 0
    implicitHeight: button.height

    GButton {
        id: button
        widget: view.viewModel.button
        kind: "icon"
        Accessible.name: Theme.accessibleName([text, view.badge.visible ? view.badge.text || qsTr("something_new") : ""])

        GBox {
            visible: view.badge.visible
            x: 33 - width / 2
            y: 11 - height / 2
            width: Math.max(height, count.implicitWidth + 10)
            height: view.badge.text ? 20 : 14
            radius: height / 2
            color: Theme.accent
            borderColor: Theme.topBar
            borderWidth: 2

            GText {
                id: count
                anchors.centerIn: parent
                widget: view.badge
                font: Theme.noteBold
                textColor: Theme.textOnAccent
                readAloud: false
            }
        }
    }
}

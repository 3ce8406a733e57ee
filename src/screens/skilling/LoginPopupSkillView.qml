import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

RowLayout {
    id: view
    required property LoginPopupSkill screen

    spacing: 12

    GIcon { widget: view.screen.skill; size: 34; material: "honey"; Layout.preferredWidth: size; Layout.preferredHeight: size }
    GText { widget: view.screen.skill; font: Theme.bold; Layout.fillWidth: true }
    GText { widget: view.screen.experience; font: Theme.bold; textColor: Theme.info }
}

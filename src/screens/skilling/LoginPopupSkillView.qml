import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

RowLayout {
    id: view
    required property LoginPopupSkill viewModel

    spacing: 12

    GIcon { widget: view.viewModel.skill; size: 34; iconPalette: "honey"; Layout.preferredWidth: size; Layout.preferredHeight: size }
    GText { widget: view.viewModel.skill; font: Theme.bold; Layout.fillWidth: true }
    GText { widget: view.viewModel.experience; font: Theme.bold; textColor: Theme.info }
}

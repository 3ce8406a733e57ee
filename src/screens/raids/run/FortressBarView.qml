import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property FortressBar viewModel

    implicitHeight: 50

    GIcon { id: labelIcon; visible: 24 + labelText.implicitWidth < view.width; name: view.viewModel.label.icon; size: 18; color: Theme.muted }
    GText { id: labelText; x: labelIcon.visible ? 24 : 0; width: parent.width - x; widget: view.viewModel.label; font: Theme.note; textColor: Theme.secondaryText }
    GBar { y: 22; width: parent.width; height: 24; widget: view.viewModel.bar; kind: view.viewModel.label.icon === "health" ? "health" : "experience" }
}

import QtQuick
import Game.ui
import Game.inventory

GPressable {
    id: view
    required property EquipmentSkillBoostEntry viewModel

    widget: viewModel.boost
    implicitWidth: implicitContentWidth + 2 * Theme.gap
    implicitHeight: 44

    Accessible.name: Theme.accessibleName([viewModel.skillName.text, text])

    background: Rectangle { radius: Theme.radius; color: view.showHovered ? Theme.hover : Theme.raised }
    contentItem: GCaption { icon: view.icon.name; iconSize: 22; text: view.text }

    GFocusRing { visible: view.showFocus }
}

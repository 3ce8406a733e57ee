pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GPressable {
    id: view
    required property ShopEntry viewModel

    readonly property bool isPurchased: viewModel.purchased.visible

    widget: viewModel.button
    implicitHeight: Math.max(84, texts.height + 20)

    Accessible.name: Theme.accessibleName([Theme.plainText(text), tier.visible ? tier.plainText : "", description.plainText, isPurchased ? qsTr("purchased") : ""])

    background: GSurface {
        fillColor: view.isPurchased ? Theme.disabledFill : view.showHovered ? Theme.hover : Theme.raised
        borderColor: view.isPurchased ? Theme.disabledLine : Theme.line
        borderWidth: 1
        radius: Theme.tileRadius
        undersideHeight: view.isPurchased || view.showPressed ? 0 : Theme.undersideHeight
        pressDepth: view.showPressed ? 2 : 0
        gloss: !view.isPurchased
    }
    GFocusRing { visible: view.showFocus; cornerRadius: Theme.tileRadius }

    GSlot { x: 12; y: 12; widget: view.viewModel.icon; enabled: false; opacity: view.isPurchased ? 0.6 : 1; Accessible.ignored: true }
    Column {
        id: texts
        x: 84
        y: 10
        width: parent.width - x - 12
        spacing: 3

        Item {
            width: texts.width
            height: name.height

            GText { id: name; width: parent.width - (tier.visible ? tier.width + Theme.gap : 0); markup: view.text; font: Theme.largeBold; wrapMode: Text.Wrap; readAloud: false }
            GText { id: tier; anchors { right: parent.right; baseline: name.baseline } widget: view.viewModel.tier; font: Theme.noteBold; textColor: Theme.info; readAloud: false }
        }
        GText { id: description; width: texts.width; widget: view.viewModel.description; font: Theme.note; textColor: Theme.muted; wrapMode: Text.Wrap; readAloud: false }
        GText { width: texts.width; widget: view.viewModel.customRequirement; visible: widget.visible && !view.isPurchased; font: Theme.note; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Flow {
            width: texts.width
            spacing: 6
            visible: !view.isPurchased

            Repeater { model: view.viewModel.costs; RowLayer {} }
            Repeater { model: view.viewModel.levels; RowLayer {} }
        }
        Row {
            visible: view.isPurchased
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "tick"; size: 16; color: Theme.success }
            GText { text: qsTr("purchased"); font: Theme.bold; textColor: Theme.success; readAloud: false }
        }
    }
}

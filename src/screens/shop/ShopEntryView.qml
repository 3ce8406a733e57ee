pragma ComponentBehavior: Bound
import QtQuick
import Game.shop
import Game.ui

GPressable {
    id: view
    required property ShopEntry viewModel

    readonly property bool isForSale: viewModel.button.interactable

    widget: viewModel.button
    implicitHeight: Math.max(84, texts.height + 20)

    Accessible.name: Theme.accessibleName([Theme.plainText(text), tier.visible ? tier.plainText : "", description.plainText, viewModel.purchased.visible ? qsTr("purchased") : "", notForIronmen.visible ? notForIronmen.plainText : ""])

    background: GSurface {
        fillColor: !view.isForSale ? Theme.disabledFill : view.showHovered ? Theme.hover : Theme.raised
        borderColor: view.isForSale ? Theme.line : Theme.disabledLine
        borderWidth: 1
        radius: Theme.tileRadius
        undersideHeight: !view.isForSale || view.showPressed ? 0 : Theme.undersideHeight
        pressDepth: view.showPressed ? 2 : 0
        gloss: view.isForSale
    }
    GFocusRing { visible: view.showFocus; cornerRadius: Theme.tileRadius }

    GSlot { x: 12; y: 12; widget: view.viewModel.icon; enabled: false; opacity: view.isForSale ? 1 : 0.6; Accessible.ignored: true }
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
        GText { width: texts.width; widget: view.viewModel.customRequirement; visible: widget.visible && view.isForSale; font: Theme.note; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Flow {
            width: texts.width
            spacing: 6
            visible: view.isForSale

            Repeater { model: view.viewModel.costs; RowLayer {} }
            Repeater { model: view.viewModel.levels; RowLayer {} }
        }
        Row {
            visible: view.viewModel.purchased.visible
            spacing: 6

            GIcon { anchors.verticalCenter: parent.verticalCenter; name: "tick"; size: 16; color: Theme.success }
            GText { text: qsTr("purchased"); font: Theme.bold; textColor: Theme.success; readAloud: false }
        }
        GText { id: notForIronmen; width: texts.width; widget: view.viewModel.notForIronmen; text: qsTr("cant_do_that_in_ironman"); font: Theme.bold; textColor: Theme.muted; wrapMode: Text.Wrap; readAloud: false }
    }
}

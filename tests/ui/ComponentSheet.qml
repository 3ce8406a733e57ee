pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// All controls in all their states.
Rectangle {
    color: Theme.panel

    component Caption: GText { font: Theme.smallBold; color: Theme.muted }
    component SlotName: GText { width: 60; horizontalAlignment: Text.AlignHCenter; font: Theme.note; color: Theme.muted }

    Caption { x: 20; y: 16; text: "Task tile" }
    GTile { x: 20; y: 36; picture: "ItemIcons/spruce_log"; text: "Spruce"; note: "9 XP / 3.6 seconds"; owned: "2.1K owned"; level: "Level 1" }
    GTile { x: 230; y: 36; picture: "ItemIcons/copper_ore"; text: "Copper ore"; note: "11 XP / 4 seconds"; owned: "1.2K owned"; level: "Level 1"; running: true; value: 0.7 }
    GTile { x: 20; y: 196; picture: "crystal-growth"; text: "Kelpie jade"; lockReason: "Unlocks at level 52" }
    GTile { x: 230; y: 196; picture: "ItemIcons/bronze_bar"; text: "Bronze bar"; note: "14 XP / 5 seconds"; owned: "96 owned"; level: "Level 1"; enabled: false }

    Caption { x: 20; y: 362; text: "Item slot" }
    GSlot { x: 20; y: 382 }
    GSlot { x: 90; y: 382; locked: true }
    GSlot { x: 160; y: 382; icon.name: "ItemIcons/draught_of_haste"; text: "12" }
    GSlot { x: 230; y: 382; icon.name: "ItemIcons/draught_of_haste"; text: "12"; showHovered: true }
    GSlot { x: 300; y: 382; icon.name: "ItemIcons/draught_of_haste"; text: "12"; selected: true }
    GSlot { x: 370; y: 382; icon.name: "ItemIcons/draught_of_haste"; text: "12"; showFocus: true }
    Repeater {
        model: ["Empty", "Locked", "Filled", "Hovered", "Selected", "Focused"]
        SlotName { required property string modelData; required property int index; x: 20 + 70 * index; y: 449; text: modelData }
    }

    Caption { x: 20; y: 478; text: "Page header" }
    GPageHeader { x: 20; y: 498; width: 410; icon: "SkillTaskIcons/Fishing"; title: "Fishing"; level: "Level: 31"; experience: "Experience: 14,210 / 16,456"; value: 0.35 }

    Caption { x: 20; y: 596; text: "List row" }
    GRow { x: 20; y: 616; icon.name: "ItemIcons/bronze_hatchet"; text: "Bronze hatchet"; note: "Brannoc Teel"; value: "1,450" }
    GRow { x: 20; y: 662; icon.name: "ItemIcons/iron_pickaxe"; text: "Iron pickaxe"; note: "Selected"; value: "3,200"; selected: true }

    Caption { x: 454; y: 16; text: "Button" }
    Repeater {
        model: ["main", "plain", "danger"]
        Row {
            id: line
            required property string modelData
            required property int index
            x: 454
            y: 36 + 56 * index
            spacing: 8
            GButton { width: 75; height: 44; kind: line.modelData; text: "Normal" }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Hovered"; showHovered: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Pressed"; showPressed: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Focused"; showFocus: true }
            GButton { width: 75; height: 44; kind: line.modelData; text: "Disabled"; enabled: false }
        }
    }

    Caption { x: 454; y: 214; text: "Tab" }
    GTab { x: 454; y: 234; text: "Selected"; selected: true }
    GTab { x: 551; y: 234; text: "Hovered"; showHovered: true }
    GTab { x: 648; y: 234; text: "Focused"; showFocus: true }
    GTab { x: 743; y: 234; text: "Disabled"; enabled: false }

    Caption { x: 454; y: 292; text: "Text field" }
    GField { x: 454; y: 312; width: 199; icon: "search"; placeholderText: "Search items" }
    GField { x: 665; y: 312; width: 199; text: "Ysolde"; showFocus: true; cursorVisible: true }
    GField { x: 454; y: 362; width: 199; text: "ysolde@"; error: "Enter a valid e-mail" }
    GField { x: 665; y: 362; width: 199; placeholderText: "Disabled"; enabled: false }

    Caption { x: 454; y: 442; text: "Slider" }
    GSlider { x: 454; y: 458; width: 187; value: 0.6 }
    GSlider { x: 454; y: 500; width: 187; value: 0.35; showFocus: true }
    GSlider { x: 454; y: 542; width: 187; value: 0.5; enabled: false }

    Caption { x: 454; y: 596; text: "Toggle" }
    GToggle { x: 454; y: 613; on: true }
    GToggle { x: 522; y: 613 }
    GToggle { x: 590; y: 613; on: true; showFocus: true }
    GToggle { x: 454; y: 657; on: true; enabled: false }
    GToggle { x: 522; y: 657; enabled: false }

    Caption { x: 665; y: 442; text: "Drop-down" }
    GDropDown {
        x: 665; y: 462; selected: 0; open: true
        entries: [{ text: "All items" }, { text: "Weapons", hovered: true }, { text: "Potions" }, { text: "Relics", interactable: false }]
    }

    Caption { x: 888; y: 16; text: "Popup" }
    GPopupFrame {
        x: 888; y: 36; width: 372; height: 208; sideMargin: 20
        caption: "Leave the clan?"
        Item {
            implicitHeight: 106
            GText { y: -8; width: parent.width; text: "Your items stay in the clan vault. You can join another clan tomorrow."; wrapMode: Text.Wrap }
            GButton { y: 64; width: 160; text: "Stay" }
            GButton { x: 172; y: 64; width: 160; kind: "danger"; text: "Leave" }
        }
    }

    Caption { x: 888; y: 264; text: "Toast" }
    GToast { x: 888; y: 284; width: 372; caption: "Combat"; text: "The tarn serpent dropped a rare item: Wisp lantern. Collect it before you leave." }

    Caption { x: 888; y: 380; text: "Tooltip" }
    GTooltip { x: 888; y: 400; width: 232; title: "Draught of swift hands"; text: "Tasks finish 15% faster" }

    Caption { x: 1140; y: 380; text: "Hit marker" }
    GHitMarker { x: 1140; y: 408; amount: 14 }
    GHitMarker { x: 1204; y: 408 }

    Caption { x: 888; y: 488; text: "Chat" }
    GChatLine { x: 888; y: 506; time: "18:41"; name: "Brannoc"; text: "Selling 40 tide amber" }
    GChatLine { x: 888; y: 530; time: "18:42"; name: "Ysolde"; text: "I will take ten"; kind: "own" }
    GChatLine { x: 888; y: 554; time: "18:42"; text: "Maren joined the clan."; kind: "system" }

    Caption { x: 888; y: 596; text: "Health" }
    GBar { x: 888; y: 618; width: 178; kind: "health"; value: 37 / 56; text: "37 / 56" }
    Caption { x: 1082; y: 596; text: "Experience" }
    GBar { x: 1082; y: 627; width: 178; kind: "experience"; value: 0.58 }
    Caption { x: 888; y: 662; text: "Running task" }
    GBar { x: 888; y: 688; width: 178; value: 0.62 }
    Caption { x: 1082; y: 662; text: "Time to next attack" }
    GBar { x: 1082; y: 690; width: 178; kind: "attack"; value: 0.4 }

    GAmountPicker { x: 20; y: 730; width: 472; label: "Amount picker"; slider.value: 0.35; field.text: "4" }
    GAmountPicker { x: 20; y: 808; width: 324; label: ""; slider.value: 1; field.text: "2000000000" }

    Caption { x: 540; y: 730; text: "Cost line" }
    GCostLine { x: 540; y: 754; text: "Copper ore: 40 (1,250)"; textColor: Theme.positiveBright }
    GCostLine { x: 540; y: 774; text: "Tin ore: 2 (1)"; textColor: Theme.negativeBright }
    GCostLine { x: 540; y: 802; text: "Spruce plank: 1,200"; mark: "tick"; textColor: Theme.positiveBright }
    GCostLine { x: 540; y: 822; text: "Iron bar: 80"; mark: "cross"; textColor: Theme.negative }
    GCostLine { x: 540; y: 850; picture: "ItemIcons/gold"; text: "12.5K"; mark: "tick"; textColor: Theme.positiveBright }
    GCostLine { x: 540; y: 878; picture: "SkillTaskIcons/Mining"; text: "30"; mark: "cross"; textColor: Theme.negative }

    Caption { x: 20; y: 894; text: "Fighter card" }
    GFighterCard {
        x: 20; y: 918; title: "Tarn serpent"; note: "Weakness: Stab"
        health { value: 98 / 240; text: "98 / 240" }
        attack { value: 0.8 }
    }

    Caption { x: 888; y: 730; text: "Member row" }
    GMemberRow { x: 888; y: 754; width: 372; text: "1. Ysolde Farrow"; marked: true; status: "Ready"; textColor: Theme.positiveBright; enabled: false }
    GMemberRow { x: 888; y: 800; width: 372; text: "2. Brannoc Teel"; status: "Not ready"; textColor: Theme.negativeBright; showHovered: true }
    GMemberRow {
        x: 888; y: 846; width: 372; text: "3. Maren of the Far Northern Skerries - Deputy"; status: "Offline"; textColor: Theme.neutral
        GIcon { name: "locked-chest"; color: Theme.muted }
    }
    GTextArea { x: 888; y: 904; width: 372; height: 110; label: "Text area" }
}

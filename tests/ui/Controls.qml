import QtQuick
import Game.ui

/// All controls for input, connected to the widgets of the test.
Item {
    id: page
    required property Widget press
    required property Toggle toggle
    required property Slider slider
    required property DropDown choice
    required property TextField field
    required property AmountPicker amount

    GStage {
        GButton { x: 20; y: 20; width: 200; height: 44; widget: page.press }
        GToggle { x: 20; y: 80; widget: page.toggle }
        GSlider { x: 20; y: 140; width: 228; height: 44; widget: page.slider }
        GDropDown { x: 20; y: 200; width: 200; widget: page.choice }
        GField { x: 320; y: 20; width: 200; widget: page.field }
        GAmountPicker { x: 320; y: 100; width: 472; widget: page.amount }
    }
}

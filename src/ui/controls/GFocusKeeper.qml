import QtQuick
import Game.ui

/// Shows the view of `viewModel` and manages its keyboard focus. While `trapsFocus` is true, the Tab key cycles only
/// through the controls of this view.
Item {
    id: keeper

    required property ViewModel viewModel
    property bool trapsFocus: false

    visible: viewModel.active
    z: viewModel.stackingOrder

    // The view receives these keys only while none of its controls has the keyboard focus.
    Keys.onTabPressed: focusFirstControl(true)
    Keys.onBacktabPressed: focusFirstControl(false)

    /// Gives the keyboard focus to the control that had it last, or to the control that sets `focus`.
    function takeFocus(reason: int) {
        layer.forceActiveFocus(reason)
    }
    /// Destroys the view to free memory. The next time it is needed, it is created again.
    function destroyView() {
        layer.setSource("")
    }
    function focusFirstControl(forward: bool) {
        const control = (forward ? before : after).nextItemInFocusChain(forward)
        const next = control === before || control === after ? layer : control
        next.forceActiveFocus(forward ? Qt.TabFocusReason : Qt.BacktabFocusReason)
    }

    Item {
        id: before
        activeFocusOnTab: keeper.trapsFocus || activeFocus
        onActiveFocusChanged: if (activeFocus) keeper.focusFirstControl(false)
    }
    ViewLayer {
        id: layer
        anchors.fill: parent
        viewModel: keeper.viewModel
    }
    Item {
        id: after
        activeFocusOnTab: keeper.trapsFocus || activeFocus
        onActiveFocusChanged: if (activeFocus) keeper.focusFirstControl(true)
    }
}

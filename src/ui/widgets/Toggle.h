#pragma once

#include "ui/Widget.h"

/// An on/off switch. `SetOn` raises no event, `Change` raises `OnTurnedOn` or `OnTurnedOff`.
class Toggle : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(bool on READ IsOn NOTIFY valueChanged)

public:
    Event<> OnTurnedOn;
    Event<> OnTurnedOff;
    /// Called before a click changes the switch. Returns false to reject the click. If empty, every click
    /// counts.
    std::function<bool(bool on)> MayChange;

    bool IsOn() const { return Value() != 0; }
    void SetOn(bool on) { SetValue(on); }
    void Change(bool on);

    /// The player's input: a click on the switch.
    Q_INVOKABLE void toggle();
};

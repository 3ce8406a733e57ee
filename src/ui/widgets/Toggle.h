#pragma once

#include "ui/Widget.h"

/// A switch. `SetOn` is silent; `Change` also tells the followers.
class Toggle : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool on READ IsOn NOTIFY valueChanged)

public:
    Event<> OnTurnedOn;
    Event<> OnTurnedOff;
    /// Asked before a press takes effect; answers false to refuse it. Empty: every press counts.
    std::function<bool(bool on)> MayTurn;

    bool IsOn() const { return Value() != 0; }
    void SetOn(bool on) { SetValue(on); }
    void Change(bool on);

    /// A press on the switch.
    Q_INVOKABLE void turn();
};

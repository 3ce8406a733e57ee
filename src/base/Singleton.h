#pragma once

#include <stdexcept>
#include <string>
#include <typeinfo>

/// Base class for a type with at most one instance at a time: `class X : public ViewModel, public
/// Singleton<X>`.
template<class Derived>
class Singleton
{
public:
    Singleton(const Singleton &) = delete;

    /// Throws std::logic_error if there is no instance.
    static Derived &Instance()
    {
        if (!instance)
            throw std::logic_error(std::string("There is no ") + typeid(Derived).name());
        return static_cast<Derived &>(*instance);
    }
    static bool Exists() { return instance != nullptr; }

protected:
    Singleton()
    {
        if (instance)
            throw std::logic_error(std::string("There is already a ") + typeid(Derived).name());
        instance = this;
    }
    ~Singleton() { instance = nullptr; }

private:
    static inline Singleton *instance = nullptr;
};

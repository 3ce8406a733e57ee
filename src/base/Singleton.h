#pragma once

#include <stdexcept>
#include <string>
#include <typeinfo>

/// Base class for a type with at most one instance at a time: `class X : public Screen, public Singleton<X>`.
template<class Only>
class Singleton
{
public:
    Singleton(const Singleton &) = delete;

    /// Throws std::logic_error if there is no instance.
    static Only &Instance()
    {
        if (!instance)
            throw std::logic_error(std::string("There is no ") + typeid(Only).name());
        return static_cast<Only &>(*instance);
    }
    static bool Exists() { return instance != nullptr; }

protected:
    Singleton()
    {
        if (instance)
            throw std::logic_error(std::string("There is already a ") + typeid(Only).name());
        instance = this;
    }
    ~Singleton() { instance = nullptr; }

private:
    static inline Singleton *instance = nullptr;
};

// What most sources from engine/ upwards include. System headers only: all checkouts share the result.
#include <boost/json.hpp>

#include <QAbstractListModel>
#include <QColor>
#include <QCoreApplication>
#include <QPointer>
#include <QQmlEngine>
#include <QRectF>
#include <QUrl>
#include <QtQmlIntegration>

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <coroutine>
#include <deque>
#include <functional>
#include <future>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <random>
#include <ranges>
#include <set>
#include <span>
#include <sstream>
#include <string>
#include <unordered_map>
#include <variant>
#include <vector>

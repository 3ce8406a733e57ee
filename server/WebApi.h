#pragma once

#include <QHttpServer>

#include <functional>
#include <map>
#include <string>

#include "base/Event.h"
#include "base/JsonFormat.h"
#include "engine/Routine.h"
#include "server/WebQuery.h"

/// The server's web API, which only accepts requests from this machine. Contains the routes for the game data
/// and the configuration. The server's features add further routes.
class WebApi
{
public:
    using Handler = std::function<std::string(const QHttpServerRequest &)>;
    using Responder = std::function<QHttpServerResponse(const QHttpServerRequest &)>;

    /// Port 0 uses any free port. Throws std::runtime_error if the port is taken.
    explicit WebApi(int port = 0);

    int Port() const { return port; }
    /// For example `http://127.0.0.1:7712`.
    std::string Url() const;

    /// Adds a GET route. The handler returns a record or a list, or an empty optional for status 404:
    ///
    ///     api.AddQuery("/Clan/recruitment/{clan}", [this](const WebQuery &query) {
    ///         return PageOf(query.Get("clan"));
    ///     });
    ///
    /// An exception becomes status 500. If several paths match a request, the first one is used. Throws
    /// std::logic_error if the path already has a handler.
    template<class QueryHandler>
    void AddQuery(const std::string &path, QueryHandler handler)
    {
        AddRoute({path, Method::Get, [handler](const QHttpServerRequest &, const WebQuery &query) {
                      const std::optional result = handler(query);
                      return result ? Body(WriteRecord(*result, JsonFormat::Web)) : NotFound();
                  }});
    }
    /// Adds a GET route whose handler returns the JSON text of the body.
    void Add(const std::string &path, Handler handler);
    /// Adds a GET route for a page that the player opens in a browser.
    void AddPage(const std::string &path, Responder responder);
    /// Adds a POST route. The responder also sets the status.
    void AddPost(const std::string &path, Responder responder);
    /// Raised for each POST request. GET requests change nothing.
    Event<> OnPost;

    /// The version of the game data. The game server rejects clients that have another one.
    int ConfigVersion() const;
    void SetConfigVersion(int version);

    // Settings for tests
    std::string GameData;
    double RequiredBuildVersion = 1;
    double LatestBuildVersion = 1;
    bool RedirectsToStage = false;             ///< whether clients are sent to the staging servers
    std::map<std::string, int> ForcedStatuses; ///< HTTP status to return instead of the response, by route
    double Delay = 0;                          ///< seconds to wait before each response

    std::map<std::string, int> Requests; ///< number of received requests, by route

private:
    using Method = QHttpServerRequest::Method;
    struct Route {
        std::string path;
        Method method;
        std::function<QHttpServerResponse(const QHttpServerRequest &, const WebQuery &)> respond;
    };

    static QHttpServerResponse Body(const std::string &json);
    static QHttpServerResponse NotFound();
    void AddRoute(Route route);
    QHttpServerResponse Answer(const QHttpServerRequest &request);
    QHttpServerResponse Answer(const Route &route, const QHttpServerRequest &request, const WebQuery &query);

    std::vector<Route> routes;
    QHttpServer server;
    int port = 0;
    Routines routines;
};

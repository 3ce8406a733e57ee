#pragma once

#include <QHttpServer>

#include <functional>
#include <map>
#include <string>

#include "base/Event.h"
#include "base/JsonFormat.h"
#include "engine/Routine.h"
#include "server/WebQuery.h"

/// The practice server's web API on this machine. It answers for the game data itself; the other parts of
/// the server add their queries.
class WebApi
{
public:
    using Handler = std::function<std::string(const QHttpServerRequest &)>;
    using Responder = std::function<QHttpServerResponse(const QHttpServerRequest &)>;

    /// Port 0 takes a free one. Throws std::runtime_error for a port that is taken.
    explicit WebApi(int port = 0);

    int Port() const { return port; }
    /// `http://127.0.0.1:7712`
    std::string Url() const;

    /// A GET. The handler answers with a record or a list, or with an empty optional for status 404:
    ///
    ///     api.AddQuery("/Clan/recruitment/{clan}", [this](const WebQuery &query) {
    ///         return PageOf(query.Get("clan"));
    ///     });
    ///
    /// What it throws becomes status 500. Of two paths that fit a request the first one answers; the same
    /// path twice throws std::logic_error.
    template<class Work>
    void AddQuery(const std::string &path, Work handler)
    {
        AddRoute({path, Method::Get, [handler](const QHttpServerRequest &, const WebQuery &query) {
                      const std::optional answer = handler(query);
                      return answer ? Body(WriteRecord(*answer, JsonFormat::Web)) : NotFound();
                  }});
    }
    /// A GET whose handler answers with the body as it stands.
    void Add(const std::string &path, Handler handler);
    /// A GET for the player's browser.
    void AddPage(const std::string &path, Responder responder);
    /// For a POST, whose status is up to the responder.
    void AddPost(const std::string &path, Responder responder);
    /// Raised for each POST. A GET changes nothing.
    Event<> OnPost;

    /// The game link refuses clients that have other game data.
    int ConfigVersion() const;
    void SetConfigVersion(int version);

    // What a test changes to see how the client copes
    std::string GameData;
    double RequiredBuildVersion = 1;
    double LatestBuildVersion = 1;
    bool RedirectsToStage = false;
    std::map<std::string, int> Refused; ///< the status instead of an answer, by the path as it was added
    double Delay = 0;                   ///< seconds on the frame clock

    std::map<std::string, int> Requests; ///< how many have arrived, by the same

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

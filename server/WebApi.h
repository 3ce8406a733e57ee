#pragma once

#include <QHttpServer>

#include <functional>
#include <map>
#include <string>

#include "engine/Routine.h"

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

    /// The handler answers with the body of the reply. What it throws becomes status 500.
    void Add(const std::string &path, Handler handler);
    /// For a POST, whose status is up to the responder.
    void AddPost(const std::string &path, Responder responder);

    /// The game link refuses clients that have other game data.
    int ConfigVersion() const;
    void SetConfigVersion(int version);

    // What a test changes to see how the client copes
    std::string GameData;
    double RequiredBuildVersion = 1;
    double LatestBuildVersion = 1;
    bool RedirectsToStage = false;
    std::map<std::string, int> Refused; ///< the status instead of an answer, by path
    double Delay = 0;                   ///< seconds on the frame clock

    std::map<std::string, int> Requests; ///< how many have arrived, by path

private:
    void Route(const std::string &path, QHttpServerRequest::Method method, Responder responder);
    QHttpServerResponse Answer(const std::string &path, const Responder &responder,
                               const QHttpServerRequest &request) const;

    QHttpServer server;
    int port = 0;
    Routines routines;
};

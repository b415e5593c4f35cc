-- Live games are few, and looked after every few seconds.
create index live_games on documents (path) where collection = 'OnlineGames' and data ->> 'type' = 'live';

-- Those that nobody has touched for long.
create index games_by_age on documents (changed) where collection = 'OnlineGames';

-- Whoever opens a game is asked for their others first.
create index games_of_host on documents ((data ->> 'serverUserId')) where collection = 'OnlineGames';

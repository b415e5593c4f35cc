-- Whoever opens a game is asked for their others first.
create index games_of_host on documents ((data ->> 'serverUserId')) where collection = 'OnlineGames';

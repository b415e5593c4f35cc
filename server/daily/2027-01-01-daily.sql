-- What players reached, a row for each day and player.
create table daily_results (
  date date not null,
  uid text not null references accounts on delete cascade,
  score int not null,
  ms_total int not null,
  display_name text not null,
  primary key (date, uid)
);

-- The day's board: of the same score, the faster one stands higher.
create index daily_board on daily_results (date, score desc, ms_total, uid);

create index daily_results_of_player on daily_results (uid, score);

-- How many reached each score, so that a rank is known without counting a hundred thousand players.
create table daily_scores (
  date date not null,
  score int not null,
  players int not null,
  primary key (date, score)
);

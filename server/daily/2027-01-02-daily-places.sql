-- The order of the board in one number: by score, and of the same score the faster one first.
alter table daily_results add column place bigint generated always as (score::bigint * 100000000 - ms_total) stored;

create index daily_places on daily_results (date, place desc, uid);

drop index daily_board;

-- Counts by hundreds of points too, so that a rank adds up a hundred and fifty rows at most.
create table daily_hundreds (
  date date not null,
  hundred int not null,
  players int not null,
  primary key (date, hundred)
);

insert into daily_hundreds select date, score / 100, sum(players) from daily_scores group by date, score / 100;

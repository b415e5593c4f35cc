-- What players reached, a row for each day and player.
create table daily_results (
  date date not null,
  uid text not null references accounts on delete cascade,
  score int not null,
  ms_total int not null,
  -- A hash of the player's network, so that one network can't fill the board.
  network text not null,
  -- The order of the board in one number: by score, and of the same score the faster one first.
  place bigint generated always as (score::bigint * 100000000 - ms_total) stored,
  primary key (date, uid)
);

create index daily_places on daily_results (date, place desc, uid);

create index daily_results_of_player on daily_results (uid, score);

-- How many reached each score, so that a rank is known without counting a hundred thousand players.
create table daily_scores (
  date date not null,
  score int not null,
  players int not null,
  primary key (date, score)
);

-- Counts by hundreds of points too, so that a rank adds up a hundred and fifty rows at most.
create table daily_hundreds (
  date date not null,
  hundred int not null,
  players int not null,
  primary key (date, hundred)
);

-- When a player, or whoever shares an address, first saw the questions of a day: no result is older than that.
create unlogged table daily_readers (
  date date not null,
  reader text not null,
  -- Ms since 1970.
  since bigint not null,
  primary key (date, reader)
);

-- The key of each day's hashes. Once it is deleted, nobody can find out the networks any more.
create table daily_keys (
  date date primary key,
  key uuid not null default gen_random_uuid()
);

-- Takes in what a player reached on a day, unless there is something already, with its document in the player's history.
-- Gives the one that counts, and where it stands. A function, since planning these queries takes longer than running
-- them: here each connection plans once, for a table of any size.
create function take_daily_result(
  day date, player text, played jsonb, address text, history_collection text, around int, most int
) returns table (is_new boolean, history jsonb, above int, best int, top json, better json, worse json)
language plpgsql set plan_cache_mode = force_generic_plan set enable_seqscan = off set enable_sort = off as $$
  declare
    history_path text := history_collection || '/' || day;
    own daily_results;
  begin
    insert into daily_keys values (day) on conflict do nothing;
    insert into daily_results (date, uid, score, ms_total, network)
      select day, player, (played ->> 'score')::int, (played ->> 'msTotal')::int,
        encode(sha256(convert_to((select key from daily_keys where date = day) || address, 'UTF8')), 'hex')
      from accounts where uid = player for key share
      on conflict do nothing
      returning * into own;
    is_new := found;
    if is_new then
      insert into daily_hundreds as h values (day, own.score / 100, 1)
        on conflict (date, hundred) do update set players = h.players + 1;
      insert into daily_scores as s values (day, own.score, 1)
        on conflict (date, score) do update set players = s.players + 1;
    else
      select * into own from daily_results r where r.date = day and r.uid = player;
    end if;

    above := (select coalesce(sum(players), 0) from daily_hundreds where date = day and hundred > own.score / 100)
      + (select coalesce(sum(players), 0) from daily_scores
          where date = day and score > own.score and score < (own.score / 100 + 1) * 100)
      + (select count(*) from daily_results r
          where r.date = day and r.place >= own.place and r.place <= own.score::bigint * 100000000
            and (r.place > own.place or r.uid < player));

    if is_new then
      history := played || jsonb_build_object('rank', above + 1);
      insert into documents (path, collection, data, version, writes)
        values (history_path, history_collection, history, extract(epoch from now()) * 1000000, '{}');
    else
      history := (select data from documents where path = history_path);
    end if;

    return query select is_new, history, above,
      (select max(r.score) from daily_results r where r.uid = player),
      (select json_agg(t) from (
        select r.uid, r.score, a.username as name from daily_results r join accounts a using (uid)
          where r.date = day order by r.place desc, r.uid limit most) t),
      (select json_agg(t) from (
        select r.uid, r.score, a.username as name from daily_results r join accounts a using (uid)
          where r.date = day and r.place >= own.place and (r.place > own.place or r.uid < player)
          order by r.place, r.uid desc limit around) t),
      (select json_agg(t) from (
        select r.uid, r.score, a.username as name from daily_results r join accounts a using (uid)
          where r.date = day and r.place <= own.place and (r.place < own.place or r.uid >= player)
          order by r.place desc, r.uid limit around + 1) t);
  end $$;

-- The best of a day: so many, and of each network no more than its share.
create function read_daily_board(day date, most int, share int) returns table (uid text, score int, name text)
language plpgsql set enable_seqscan = off set enable_sort = off as $$
  declare
    result record;
    listed jsonb := '{}';
    of_network int;
  begin
    for result in
      select r.uid, r.score, r.network, a.username from daily_results r join accounts a on a.uid = r.uid
        where r.date = day order by r.place desc, r.uid
    loop
      exit when most = 0;
      of_network := coalesce((listed ->> result.network)::int, 0);
      continue when of_network = share;
      listed := listed || jsonb_build_object(result.network, of_network + 1);
      most := most - 1;
      uid := result.uid;
      score := result.score;
      name := result.username;
      return next;
    end loop;
  end $$;

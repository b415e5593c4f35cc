-- Among the best of its network, and so on the day's board.
alter table daily_results add column listed boolean not null default true;

create index daily_listed on daily_results (date, place desc, uid) where listed;

create index daily_listed_of_network on daily_results (date, network, place desc, uid) where listed;

-- As before, but only the best results of a network stay listed. The function of before has other parameters and stays
-- for processes of the last version, which may run on during the update.
create function take_daily_result(
  day date, player text, played jsonb, address text, history_collection text, around int, most int, share int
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
      -- Those of one network come one after the other, so that no more than its share stay listed.
      perform pg_advisory_xact_lock(hashtextextended(own.network, 0));
      update daily_results set listed = false where date = day and uid in (
        select r.uid from daily_results r where r.date = day and r.network = own.network and r.listed
          order by r.place desc, r.uid offset share);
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
          where r.date = day and r.listed order by r.place desc, r.uid limit most) t),
      (select json_agg(t) from (
        select r.uid, r.score, a.username as name from daily_results r join accounts a using (uid)
          where r.date = day and r.place >= own.place and (r.place > own.place or r.uid < player)
          order by r.place, r.uid desc limit around) t),
      (select json_agg(t) from (
        select r.uid, r.score, a.username as name from daily_results r join accounts a using (uid)
          where r.date = day and r.place <= own.place and (r.place < own.place or r.uid >= player)
          order by r.place desc, r.uid limit around + 1) t);
  end $$;

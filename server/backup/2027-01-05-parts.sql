-- An account's records in a few parts, each compressed: see parts.ts.
create table backup_parts (
  username text not null references backup_accounts on delete cascade,
  part int not null,
  -- Of the record that changed last.
  stamp bigint not null,
  content bytea not null,
  primary key (username, part)
);
alter table backup_parts alter content set storage external;

-- The profiles that it has anything of.
alter table backup_accounts add column profiles jsonb not null default '[]';

update backup_accounts a set profiles = coalesce(
    (select jsonb_agg(distinct key::jsonb ->> 0) from backup_records r where r.username = a.username), '[]');

insert into backup_parts
  select username, part, max(stamp), convert_to(json_object_agg(key, kept)::text, 'UTF8')
  from (
    select r.username, r.key, r.stamp, get_byte(decode(md5(r.key::jsonb ->> 2), 'hex'), 0) % 64 as part,
      json_build_object('data', r.data, 'stamp', r.stamp, 'known', coalesce(
        (select json_object_agg(device, json_build_object('before', before, 'answered', answered, 'stamp', stamp))
          from backup_known k where k.username = r.username and k.key = r.key),
        '{}')) as kept
    from backup_records r
  ) records
  group by username, part;

drop table backup_records, backup_known;

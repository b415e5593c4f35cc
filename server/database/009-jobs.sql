-- Work that comes again and again, and that one process does for all.
create table jobs (
  name text primary key,
  next timestamptz not null
);

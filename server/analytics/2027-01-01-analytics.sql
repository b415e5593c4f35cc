create table analytics_events (
  id bigint generated always as identity primary key,
  received timestamptz not null default now(),
  -- A random number that the device made up.
  player text not null,
  session int not null,
  app_version text not null,
  name text not null,
  params jsonb not null,
  time timestamptz not null
);
create index analytics_events_name on analytics_events (name, time);

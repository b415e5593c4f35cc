-- What is left of events after a while.
create table analytics_days (
  day date not null,
  name text not null,
  app_version text not null,
  events bigint not null,
  players bigint not null,
  primary key (day, name, app_version)
);
create index analytics_events_received on analytics_events (received);

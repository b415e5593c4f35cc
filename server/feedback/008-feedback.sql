create table feedback (
  id bigint generated always as identity primary key,
  sent timestamptz not null default now(),
  uid text,
  message text not null,
  -- The place that it is about.
  location_id text,
  language text not null,
  app_version text not null,
  device_type text not null
);

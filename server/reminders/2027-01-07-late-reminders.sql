-- A reminder that a push service couldn't take gets a second chance, beside the one of the next day.
alter table reminders add column late boolean not null default false;
alter table reminders drop constraint reminders_pkey, add primary key (endpoint, id, late);

-- How often in a row a device couldn't be reached.
alter table push_subscriptions add column failures int not null default 0;

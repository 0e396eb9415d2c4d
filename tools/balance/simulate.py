#!/usr/bin/env python3
"""Plays a month of the game with the numbers in content/balance and the books in content/books, and checks the economy's balance goals.

    python3 tools/balance/simulate.py            every kind of player day by day, then the checks
    python3 tools/balance/simulate.py --short    the checks alone

Change a table, run this, read the first line that failed.
"""
import json
import math
import random
import re
import statistics
import sys
from datetime import datetime, timedelta
from pathlib import Path

# ---------------------------------------------------------------- the world we assume
DAYS = 30
START = datetime(2027, 1, 9)        # a Saturday inside a holiday event
LONG_RUN = 120                      # days in which a player without videos must be able to own everything
RUNS = 15                           # players of each kind; tables show the median

# Visits (hour, minutes) of a day, weekdays played, videos a day at most.
FIRST_EVENING = [(19, 45)]
KINDS = {
    "no videos": dict(day=[(12.5, 7), (20, 13)], week=range(7), videos=0),
    "some videos": dict(day=[(12.5, 7), (20, 12)], week=range(7), videos=4),
    "all videos": dict(day=[(12.5, 10), (20, 16)], week=range(7), videos=99),
    "weekend": dict(day=[(11, 15), (20, 25)], week=(5, 6), videos=2),
}

# Seconds that things take.
ONBOARDING, LOOK_AROUND, NEW_FACE, OLD_FACE, WHEEL_SPIN, SHOT, COLLECT, VIDEO, PHOTO, OPEN_BOX, DATE = 150, 75, 22, 8, 12, 5, 7, 30, 20, 8, 180

OLD_FACE_TICKETS = 2                # VorrinTabController.TicketsForOldMatch


# ---------------------------------------------------------------- tables
CONTENT = Path(__file__).parents[2] / "content"


def table(name):
    return json.loads(next(CONTENT.glob(f"*/{name}.json")).read_text(encoding="utf-8"))


PRICES = table("PriceBalanceData")
TICKETS = table("TicketsBalanceData")
PROFILES = table("OutOfProfilesBalanceData")
WELCOME = table("ShopAdsBalanceData")
SYMPATHY = table("RewardsParams")
CHAT = table("ChatParams")
VIP = table("VipParams")
TUTORIAL = table("TutorialParams")
XP = table("ExpBalanceData")["ExpBalanceDictionary"]
LEVELS = {row["Level"]: row for row in table("LevelUpRewardsList")["LevelUpRewardsData"]}
SHOP = {item["Currency"]: item["Count"] for item in table("ShopItemsAsset")["ShopItems"]}
BOXES = {box["LootboxType"]: box for box in table("ShopItemsPhotoGiftsAsset")["ShopPhotoGiftsItems"]}
BOX_RULES = {rule["LootboxType"]: rule for rule in table("ShopItemsPhotoGiftsAsset")["StagePhotoGifts"]}
PACK = table("SpecialOffersAsset")["OfferHardCurrency"][0]
DAILY = [[day["DayRewardsList"] for day in week["WeekRewardsList"]] for week in table("DailyRewardsData")["WeeksRewardsData"]]
PHOTO_GIFTS = {name: {gift["TypeGifts"]: gift["Count"] for gift in gifts}
               for name, gifts in table("PhotoGiftBalanceData").items()}
TOTEM = table("TotemBalanceData")
TOTEM_STAGES = len(TOTEM["updateTotemsSettings"]) - 1   # the game never applies the last upgrade
WHEEL = table("WheelRewardsData")
LOVE = table("LoveGameData")
EVENT = table("HolidayEventsData")
TROPHIES = {trophy["id"]: trophy for trophy in table("TrophyList")["Trophies"]}
LEAGUE = table("LeagueData")
REMOTE = table("RemoteConfigDefaultDataAsset")["RemoteConfigData"]
PRICE_OF = REMOTE["currency_price_list_2023"]
DELAYS = REMOTE["delays_list"]
GIFT_KINDS = ["GiftFlow", "GiftSweets", "GiftLing", "GiftNecklace", "GiftCar"]


def kinds_in(box):
    return [kind for kind in GIFT_KINDS if kind in str(box["PhotoGiftsType"])]


def box_with(kind):
    """The first box on sale that holds this kind of gift."""
    return next(box for box in BOXES.values() if box["isActive"] and kind in kinds_in(box))


# ---------------------------------------------------------------- books
class Scene:
    """What a chapter, date or room date offers. Both branches of a choice count, so this errs on the expensive side."""

    def __init__(self, text):
        self.answers = re.findall(r"\{((?:coins|gift)\d)\}", text)
        margin = [line[:2] for line in text.splitlines() if re.match(r"[^\s~#]", line)]
        self.messages = sum(line == "- " != above for above, line in zip(["", *margin], margin))
        self.photos = text.count("[photo ")
        self.evening_photos = text.count("[evening ") + text.count("[keep ")
        self.rewards = text.count("[reward]")
        self.kisses = text.count("{kiss}")
        self.delay = next(iter(re.findall(r"\[end (delay\d)", text)), None)
        self.date = next(iter(re.findall(r"\[date (\w+)", text)), None)
        self.visits = "[room " in text                  # ends with a free room date


class Story:
    """One file of content/books."""

    def __init__(self, text):
        head, *parts = re.split(r"^== ", text, flags=re.M)
        self.id, self.gender = (re.search(rf"^{key} +(\w+)", head, re.M)[1] for key in ("book", "gender"))
        self.chapters = [Scene(part) for part in parts if part[0].isdigit()]
        self.dates = {part.split()[1]: Scene(part) for part in parts if part.startswith("date ")}
        self.room = next((Scene(part) for part in parts if part.startswith("room ")), None)
        self.gifts, self.event_gifts = (re.findall(rf"^{word} +(Gift\w+)", text, re.M) for word in ("gift", "event"))
        self.gallery = next(iter(re.findall(r"^gallery +(\w+)", head, re.M)), "room")


def read_stories():
    """The characters in the order in which the spinner deals them."""
    texts = [file.read_text(encoding="utf-8") for file in CONTENT.glob("books/*.txt") if file.name.count(".") == 1]
    order = [book.removesuffix("_lgbt") for book in table("TutorialDecks")["MalePopularityUidList"]]
    stories = [Story(text) for text in texts if not re.search(r"^type +dates", text, re.M)]
    return sorted(stories, key=lambda story: order.index(story.id))


STORIES = read_stories()
CASTS = {
    "women": [story for story in STORIES if story.gender == "f"],
    "men": [story for story in STORIES if story.gender == "m"],
    "everybody": STORIES,
}


# ---------------------------------------------------------------- rules
def level_row(level):
    return LEVELS.get(level) or {"Experience": level * 10 + 115, "Rewards": LEVELS[-1]["Rewards"]}


def growing(family, bought):
    return PRICES[f"{family}BasePrice"] + min(bought, PRICES[f"{family}PriceIncreaseCount"]) * PRICES[f"{family}PriceIncrement"]


def box_prize(kind, attempt, roll):
    rule = BOX_RULES[kind]
    ranges = rule["IssuingRranges"]
    if attempt == 0:
        return ranges[rule["FirstPrizeIndex"]]["CountPrize"]
    if roll >= 100 - rule["PresentStart"] - attempt * rule["IncrementPresrnt"] or attempt == rule["AttemptNumberMax"]:
        return ranges[-1]["CountPrize"]
    return [r for r in ranges if r["ProbabilityGetting"] <= roll][-1]["CountPrize"]


def event_season(now):
    """The number of the running season of the holiday event, or None between two seasons."""
    event = EVENT["events"][0]
    start = datetime(*(event["startGame"][part] for part in ("year", "month", "day")))
    season, hours = divmod((now - start) / timedelta(hours=1), event["durationTime"] + event["timeBetweenEvent"])
    return int(season) if now >= start and hours < event["durationTime"] else None


class Book:
    """One character's story and what the player owns of it."""

    def __init__(self, story):
        self.story = story
        self.read = 0
        self.unlock = START                             # when the next chapter opens
        self.skips = 0
        self.tickets = 0
        self.photos_seen = self.coin_photos = self.ticket_photos = 0
        self.evening_seen = self.evening_photos = 0
        self.gift_photos = self.event_photos = self.room_dates = 0

    def has_chapter(self):
        return self.read < len(self.story.chapters)

    def gallery_kind(self):
        """The first kind of gift that the character takes. Some take none before their first room date."""
        return self.story.gifts[0] if self.story.gifts and (self.story.gallery != "later" or self.room_dates) else None

    def gallery_is_complete(self):
        return 0 < len(self.story.gifts) == self.gift_photos

    def room_is_open(self):
        """Sold by the gift gallery or by the date button in the chat. Who comes unasked can be asked only afterwards."""
        if not self.story.room or any(chapter.visits for chapter in self.story.chapters[self.read:]):
            return False
        by_gallery = self.story.gifts and self.story.gallery != "later"
        return self.gallery_is_complete() if by_gallery else self.read >= PROFILES["DatesArUnlockChapter"]

    def totem_upgrades(self):
        """Complete galleries that end in the totem, as every holiday gallery does."""
        return (self.gallery_is_complete() and self.story.gallery != "room") + (0 < len(self.story.event_gifts) == self.event_photos)

    def price(self):
        return growing("NormalPhoto", self.coin_photos)

    def evening_price(self):
        return growing("HotPhoto", self.evening_photos)

    def photo_waits(self):
        return self.coin_photos + self.ticket_photos < self.photos_seen

    def evening_waits(self):
        return self.evening_photos < self.evening_seen

    def tickets_do(self):
        return self.ticket_photos < TICKETS["PurchasePhotoTicketsLimit"] and self.tickets >= growing("TicketsPhoto", self.ticket_photos)

    def needs_tickets(self):
        """Whether the photos that can still be bought with tickets cost more than the player has."""
        photos = sum(chapter.photos for chapter in self.story.chapters) - self.coin_photos - self.ticket_photos
        purchases = min(photos, TICKETS["PurchasePhotoTicketsLimit"] - self.ticket_photos)
        return self.tickets < sum(growing("TicketsPhoto", self.ticket_photos + purchase) for purchase in range(purchases))

    def tickets_earned(self):
        return self.tickets + sum(growing("TicketsPhoto", bought) for bought in range(self.ticket_photos))

    def photos(self):
        return self.coin_photos + self.ticket_photos + self.evening_photos + self.gift_photos + self.event_photos


class Player:
    def __init__(self, kind, seed, cast=STORIES):
        self.kind, self.habits, self.cast = kind, KINDS[kind], cast
        self.dice = random.Random(seed)
        self.now = START
        self.balance = {"Coins": WELCOME["NewPlayerCoinsAmount"], "Gifts": WELCOME["NewPlayerGiftsAmount"], "Energy": 5}
        self.level, self.points, self.experience = 1, 0, 0
        self.photo_gifts = dict.fromkeys(GIFT_KINDS, 0)
        self.event_points, self.season, self.smiled = 0, None, False
        self.books = []
        self.next_cards = START
        self.energy_since, self.spins, self.fragments, self.fragment_boxes = None, 0, 0, 0
        self.lives = self.score = self.prizes = self.person = 0
        self.window_end, self.extended = None, False
        self.totem_ready, self.totem_given = None, None
        self.attempts = {}
        self.trophies = {name: [0, 0] for name, trophy in TROPHIES.items() if trophy["enabled"]}     # progress, stages collected
        self.daily_count, self.daily_ready = 0, START
        self.gallery_opened = self.skipped_once = False
        self.first_paid_answer = None
        self.kisses = self.wheel_wins = self.refused = self.granted = 0
        self.income = {}

    # ---- balances
    def gain(self, currency, amount, source):
        if currency == "Exp":
            self.learn(amount)
        else:
            self.balance[currency] += amount
            self.income[currency, source] = self.income.get((currency, source), 0) + amount

    def earned(self, currency):
        return sum(amount for (earned, _), amount in self.income.items() if earned == currency)

    def pay(self, currency, amount):
        if self.balance[currency] < amount:
            self.refused += 1
            return False
        self.balance[currency] -= amount
        self.granted += 1
        self.report(f"trophy_spent_{currency.lower()}", amount)
        return True

    def learn(self, points):
        self.points += points
        self.experience += points
        while self.points >= level_row(self.level)["Experience"]:
            row = level_row(self.level)
            self.points -= row["Experience"]
            self.level += 1
            times = self.doubled()
            self.gain("Coins", row["Rewards"]["Coins"] * times, "levels")
            self.gain("Gifts", row["Rewards"]["Presents"] * times, "levels")
            extra = row["Rewards"]["PhotoGiftsData"]
            self.photo_gifts[extra["TypeGifts"]] += extra["Count"]
            self.report("trophy_levels", self.level)
            self.wait(COLLECT)

    def wait(self, seconds):
        self.now += timedelta(seconds=seconds)

    def video(self):
        if self.videos >= self.habits["videos"]:
            return False
        self.videos += 1
        self.wait(VIDEO)
        return True

    def doubled(self):
        return 2 if self.video() else 1

    def report(self, name, value=1):
        if name in self.trophies:
            progress = self.trophies[name]
            progress[0] = max(progress[0], value) if TROPHIES[name]["global_stages"] else progress[0] + value

    # ---- what waits to be collected
    def collect(self):
        if self.now > self.daily_ready:
            times = self.doubled()
            for reward in DAILY[self.daily_count // 7 % len(DAILY)][self.daily_count % 7]:
                self.gain(reward["Currency"], reward["Price"] * times, "daily")
            self.daily_count += 1
            self.daily_ready = datetime(self.now.year, self.now.month, self.now.day) + timedelta(days=1)
            self.wait(2 * COLLECT)
        if not self.shop_visited:
            self.shop_visited = True
            for currency in ("Coins", "Gifts"):
                self.gain(currency, SHOP[currency], "shop")
                self.wait(COLLECT)
                for _ in range(int(REMOTE[f"max_shop_daily_ads_{currency.lower()}_count"])):
                    if self.kind == "all videos" and self.video():
                        self.gain(currency, SHOP[currency], "shop")
        if self.totem_ready and self.now > self.totem_ready:
            self.collect_totem()
        for name, progress in self.trophies.items():
            trophy = TROPHIES[name]
            while progress[1] < len(trophy["stages"]) and progress[0] >= trophy["stages"][progress[1]]:
                stage = progress[1]
                progress[0] -= 0 if trophy["global_stages"] else trophy["stages"][stage]
                progress[1] += 1
                self.gain(trophy["rewards"][stage]["Currency"], trophy["rewards"][stage]["Price"], "trophies")
                self.wait(COLLECT)
                if self.video():
                    self.gain(trophy["ads_rewards"][stage]["Currency"], trophy["ads_rewards"][stage]["Price"], "trophies")

    def totem_stage(self):
        return min(sum(book.totem_upgrades() for book in self.books), TOTEM_STAGES)

    def collect_totem(self):
        upgrades = TOTEM["updateTotemsSettings"][:self.totem_stage()]
        currency = TOTEM["baseReward"]["Currency"]
        if self.totem_given is None:                    # the first reward is always the same
            self.totem_given = []
        else:
            pool = [reward["currency"] for reward in TOTEM["totemRewards"]]
            for taken in self.totem_given:
                pool.remove(taken)
            currency = self.dice.choice(pool)
            self.totem_given = self.totem_given + [currency] if len(pool) > 1 else []
        self.gain(currency, TOTEM["baseReward"]["Price"] + sum(u["countAddReward"] for u in upgrades), "totem")
        self.totem_ready = self.now + timedelta(minutes=TOTEM["baseMinOpen"] - sum(u["updateTime"] for u in upgrades))
        self.wait(COLLECT)

    # ---- wheel and love game
    def refill_energy(self):
        if self.balance["Energy"] >= 5:
            self.energy_since = None
            return
        self.energy_since = self.energy_since or self.now
        points = int((self.now - self.energy_since).total_seconds() // 1800)
        self.balance["Energy"] = min(5, self.balance["Energy"] + points)
        self.energy_since += timedelta(seconds=points * 1800)

    def spin_wheel(self):
        self.balance["Energy"] -= 1
        self.spins += 1
        self.wait(WHEEL_SPIN)
        sectors, script = WHEEL["Rewards"], WHEEL["RewardsOrder"]
        self.win(sectors[script[self.spins - 1]] if self.spins <= len(script)
                 else self.dice.choices(sectors, [sector["Weight"] for sector in sectors])[0])
        while self.fragments >= 10:
            self.fragments -= 10
            self.fragment_boxes += 1
            self.win(WHEEL["FragmentRewards"][(self.fragment_boxes - 1) % len(WHEEL["FragmentRewards"])])
            self.wait(COLLECT)

    def win(self, prize):
        kind, count = prize["WheelRewardType"], prize["Count"]
        if kind == "Fragments":
            self.fragments += count
        elif kind == "Tickets":
            self.dice.choice(self.books).tickets += count
        elif kind == "Lives":
            self.lives = max(self.lives, 6 if self.extended else 3)
        else:
            self.gain(kind, count, "wheel")
        self.wheel_wins += kind in ("Coins", "Gifts")

    def free_energy(self):
        """Nine videos a day pay 1, 2, 3 energy, three times over."""
        if self.energy_videos == 9 or not self.video():
            return False
        self.balance["Energy"] += self.energy_videos % 3 + 1
        self.energy_videos += 1
        return True

    def shoot(self):
        person = LOVE["Persons"][self.person]
        self.window_end = self.window_end or self.now + timedelta(hours=person["LongTime"])
        if self.now > self.window_end and not self.extend_window():
            return self.next_person()
        stage = person["StageBalances"][self.prizes]
        self.lives -= 1
        self.wait(SHOT)
        if self.dice.random() < 0.35 + (1 - 2 * stage["GoalArea"]):             # the hit chance of a practised player
            self.score += LOVE["HitScore"]
        if self.score >= stage["CountScore"]:
            reward = next(r["Rewards"] for r in LOVE["Rewards"] if r["Stage"] == stage["Stage"])
            times = self.doubled()
            for currency, field in (("Coins", "Coins"), ("Gifts", "Presents"), ("Energy", "Energy")):
                self.gain(currency, reward[field] * times, "love game")
            self.learn(reward["Lights"])
            self.prizes += 1
            self.wait(2 * COLLECT)
            if self.prizes == len(person["StageBalances"]):
                self.next_person()
        if self.lives == 0 and self.balance["Coins"] >= 4 * PACK["Price"]["Price"] and self.pay("Coins", PACK["Price"]["Price"]):
            for reward in PACK["Rewards"]:              # the offer comes with the last arrow
                if reward["Currency"] != "Lives":
                    self.gain(reward["Currency"], reward["Price"], "lives pack")
            self.lives = 6 if self.extended else 3

    def extend_window(self):
        if self.extended or not self.video():
            return False
        self.window_end = self.now + timedelta(hours=LOVE["GameExtensionTime"])
        self.extended, self.lives = True, 6
        return True

    def next_person(self):
        self.person = (self.person + 1) % len(LOVE["Persons"])
        self.score, self.prizes, self.extended = 0, 0, False
        self.lives = 3 if self.lives == 3 else 0
        self.window_end = self.now + timedelta(hours=LOVE["Persons"][self.person]["LongTime"])

    # ---- people and stories
    def meet(self):
        book = Book(self.cast[len(self.books)])
        self.wait(NEW_FACE)
        book.tickets += TICKETS["MatchRewardMain"]
        for other in self.dice.sample(self.books, min(2, len(self.books))):
            other.tickets += TICKETS["MatchRewardOther"]
        if book.gallery_kind():
            for kind in (book.gallery_kind(), "GiftLing", "GiftNecklace"):
                self.photo_gifts[kind] += PHOTO_GIFTS["matchReward"][kind]
        self.books.append(book)
        self.learn(XP["ProfileMatch"])
        self.report("trophy_matches")
        self.report("trophy_swipes")

    def read_chapter(self, book, skipped=False):
        """About 40 lines: 26 of the character, three choice points, eight single answers, a free photo."""
        scene, chapter = book.story.chapters[book.read], book.read + 1
        typing = max(CHAT["MinimumChatMessageTypingDelay"], 48 * CHAT["ChatTypingSpeed"])
        self.wait(26 * (typing + CHAT["ChatMessageAfterActionDoneDelay"]) / 1000 + 3 * 12 + 8 * 4 + 15 + 30)
        self.report("trophy_messages", scene.messages)
        self.report("trophy_smiles")
        self.smiled = True
        self.learn(2 * XP["Like"] + XP["Smile"])
        for _ in range(scene.rewards):
            self.sympathy(book, "Chapter", "Chat", "SympathyCoin", 1)
        self.answer(scene, "ChatPaidAnswer")
        for _ in range(scene.photos):
            book.photos_seen += 1
            self.report("trophy_unlock_photos")
            self.buy_photo(book)
        if scene.date:
            date = book.story.dates[scene.date]
            self.play_date(date, "Coins", growing("DateSex", self.kisses))
            self.kisses += date.kisses
            self.report("trophy_dates")
        if scene.visits:
            self.play_room_date(book)
        self.sympathy(book, "EndChapter", "ChapterEnd", "SympathyChapterFinished", self.doubled())
        if kind := book.gallery_kind():
            self.photo_gifts[kind] += 2 * PHOTO_GIFTS["SympathyReward"][kind]
            self.totem_ready = self.totem_ready or self.now
        book.evening_seen += scene.evening_photos
        self.report("trophy_unlock_photos", scene.evening_photos)
        if chapter >= PROFILES["HotPhotoUnlockChapter"] and book.evening_waits():
            self.buy_evening_photo(book)
        book.read = chapter
        self.report("trophy_unlock_sympathy_level", chapter)
        if not skipped:                                 # a bought skip keeps the old unlock time for the following chapter
            book.unlock = self.now + timedelta(minutes=DELAYS[scene.delay])

    def answer(self, scene, source):
        """The player wants every second paid answer."""
        for answer in scene.answers:
            if self.dice.random() < 0.5:
                bought = self.pay(PRICE_OF[answer]["Currency"], PRICE_OF[answer]["Price"])
                if self.first_paid_answer is None:
                    self.first_paid_answer = bought
                if bought:
                    self.learn(XP[source])
                    self.report("trophy_purchase_messages")

    def play_date(self, scene, kiss_currency, kiss_price):
        self.wait(DATE)
        self.answer(scene, "DatePaidAnswer")
        if scene.kisses and self.pay(kiss_currency, kiss_price):
            self.learn(XP["Sex"])

    def visit_room(self):
        """Buys a new room date, or a repeat when there are gifts to spare; False when none is affordable."""
        book = min((book for book in self.books if book.room_is_open()), key=lambda book: book.room_dates, default=None)
        if not book or self.balance["Gifts"] < VIP["ResetArTimerGiftsPrice"] * (6 if book.room_dates else 1):
            return False
        self.pay("Gifts", VIP["ResetArTimerGiftsPrice"])
        self.learn(XP["ArDatePurchase"])
        self.play_room_date(book)
        return True

    def play_room_date(self, book):
        book.room_dates += 1
        self.play_date(book.story.room, "Gifts", PRICES["DateArSexBasePrice"])
        self.report("trophy_dates_vip")

    def spin_old_faces(self):
        """Once everybody has been met, each new deck pays tickets for those whose photos still take some."""
        books = [book for book in self.books if book.needs_tickets()]
        if len(self.books) < len(self.cast) or self.now < self.next_cards or not books:
            return False
        self.next_cards = self.now + timedelta(minutes=PROFILES["ProfilesNextRefreshTime"])
        for book in books:
            book.tickets += OLD_FACE_TICKETS
            self.report("trophy_swipes")
            self.wait(OLD_FACE)
        return True

    def sympathy(self, book, coins, tickets, source, times):
        self.gain("Coins", SYMPATHY[f"{coins}SympathyReward"] * times, "story")
        for lucky in [book] + self.dice.sample([b for b in self.books if b is not book], min(1, len(self.books) - 1)):
            lucky.tickets += TICKETS[f"SympathyReward{tickets}"]
        self.learn(XP[source])
        self.earn_event_points(source)
        self.wait(COLLECT)

    def skip_wait(self):
        """Pays gifts for the shortest wait."""
        waiting = [b for b in self.books if b.has_chapter() and b.unlock > self.now]
        if not waiting:
            return False
        book = min(waiting, key=lambda b: b.unlock)
        price = PRICES["SkipChapterGrace"]
        if self.skipped_once:
            price = math.ceil(PRICES["ChapterSkipIncrementPercent"] ** book.skips * PRICES["ChapterSkipBasePrice"])
        if self.balance["Gifts"] < 2 * price:
            return False
        self.pay("Gifts", price)
        book.skips += self.skipped_once
        self.skipped_once = True
        self.learn(XP["ChapterSkip"])
        self.earn_event_points("ChapterSkip")
        self.report("trophy_skip_chapter")
        self.read_chapter(book, skipped=True)
        return True

    # ---- photos, boxes, events
    def buy_photo(self, book):
        if book.tickets_do():
            book.tickets -= growing("TicketsPhoto", book.ticket_photos)
            book.ticket_photos += 1
            self.report("trophy_unlock_photo_coupons")
        elif self.pay("Coins", book.price()):
            book.coin_photos += 1
            self.report("trophy_unlock_photo_coins")
        else:
            return
        self.enjoy("Photo")

    def buy_evening_photo(self, book):
        if self.pay("Gifts", book.evening_price()):
            book.evening_photos += 1
            self.report("trophy_unlock_photo_gifts")
            self.enjoy("PhotoHot")

    def enjoy(self, source):
        self.learn(XP[source])
        self.earn_event_points(source)
        self.wait(PHOTO)

    def visit_gallery(self):
        """Buys one thing that was too expensive before; False when nothing is affordable."""
        for book in self.books:
            if book.photo_waits() and (book.tickets_do() or self.balance["Coins"] >= book.price()):
                self.buy_photo(book)
                return True
            close = book.read >= PROFILES["HotPhotoUnlockChapter"]
            if book.evening_waits() and close and self.balance["Gifts"] >= book.evening_price():
                self.buy_evening_photo(book)
                return True
        open_books = [book for book in self.books if book.read >= PROFILES["GiftsOpen"]]
        return any(map(self.buy_gift_photo, open_books)) or any(map(self.buy_event_photo, open_books))

    def buy_gift_photo(self, book):
        if not book.gallery_kind() or book.gallery_is_complete():
            return False
        if not self.gallery_opened:                     # the first gallery opened grants starter gifts
            self.gallery_opened = True
            self.photo_gifts[book.gallery_kind()] += 20
        price = PRICE_OF[f"photo_{book.story.gifts[book.gift_photos]}1"]
        kind = price["GiftsPhotoType"]
        if self.photo_gifts[kind] < price["Price"]:
            return self.buy_box(box_with(kind), 1.5)
        self.photo_gifts[kind] -= price["Price"]
        book.gift_photos += 1
        self.wait(PHOTO)
        return True

    def buy_event_photo(self, book):
        if self.season is None or book.event_photos == len(book.story.event_gifts):
            return False
        kind = book.story.event_gifts[book.event_photos]
        points = next(price["count"] for price in EVENT["price"] if price["photoGiftsType"] == kind)
        gifts = PRICE_OF[f"photo_{kind}1"]["Price"]
        if self.event_points < points:
            return self.buy_box(BOXES["Ev_Lootbox1"], 2)
        if self.photo_gifts[kind] < gifts:
            return self.buy_box(box_with(kind), 2)
        self.event_points -= points
        self.photo_gifts[kind] -= gifts
        book.event_photos += 1
        self.wait(PHOTO)
        return True

    def buy_box(self, box, comfort):
        """Buys the box if the balance is at least `comfort` times its price."""
        kind, price = box["LootboxType"], int(box["Price"])
        if self.balance[box["Currency"]] < comfort * price:
            return False
        self.pay(box["Currency"], price)
        attempt = self.attempts.get(kind, 0)
        count = box_prize(kind, attempt, self.dice.randint(0, 100))
        self.attempts[kind] = (attempt + 1) % BOX_RULES[kind]["AttemptNumberMax"]
        for gift in kinds_in(box):
            self.photo_gifts[gift] += count
        self.event_points += 0 if kinds_in(box) else count
        self.wait(OPEN_BOX)
        return True

    def earn_event_points(self, source):
        if self.season is not None:
            self.event_points += EVENT["rewardBalance"].get(source, 0)

    def check_event(self):
        running = event_season(self.now)
        if self.season is not None and running != self.season:
            bounds = EVENT["exchange"]["minMaxExchange"]
            worth = self.event_points / EVENT["exchange"]["eventToCurrency"]
            self.event_points, self.season = 0, None
            self.learn(int(min(max(worth, bounds["min"]), bounds["max"])) if worth else 0)
        if self.smiled:
            self.season = running

    # ---- visits and days
    def play(self, start, minutes):
        """Plays until the time is over or nothing is left to do; returns minutes and whether it ended too early."""
        self.now = max(self.now, start)
        begin, end = self.now, self.now + timedelta(minutes=minutes)
        self.wait(LOOK_AROUND)
        if not self.books:
            self.wait(ONBOARDING)
            for reward in TUTORIAL["NewPlayerRewards"]:
                self.gain(reward["Currency"], reward["Price"], "welcome")
            self.daily_ready = self.now + timedelta(minutes=5)
            self.meet()
        chapters = 0
        while self.now < end:
            self.check_event()
            self.collect()
            self.refill_energy()
            ready = [b for b in self.books if b.has_chapter() and b.unlock <= self.now]
            if ready and chapters < 1:                  # one chapter first, then the games, then more
                self.read_chapter(min(ready, key=lambda b: b.unlock))
                chapters += 1
            elif self.balance["Energy"]:
                self.spin_wheel()
            elif self.lives:
                self.shoot()
            elif self.visit_room() or self.visit_gallery() or self.spin_old_faces():
                pass
            elif ready:
                self.read_chapter(min(ready, key=lambda b: b.unlock))
            elif len(self.books) < len(self.cast):
                self.meet()
            elif not (self.kind == "all videos" and self.free_energy()) and not self.skip_wait():
                break
        return (self.now - begin) / timedelta(minutes=1), end - self.now > timedelta(minutes=3)

    def nearly_reached(self):
        """Rewards that are at least half way when the session ends."""
        stage = LOVE["Persons"][self.person]["StageBalances"][self.prizes]
        goals = [self.points / level_row(self.level)["Experience"], self.fragments / 10]
        goals += [self.score / stage["CountScore"]]
        goals += [progress / TROPHIES[name]["stages"][done] for name, (progress, done) in self.trophies.items()
                  if done < len(TROPHIES[name]["stages"])]
        goals += [self.balance["Coins"] / book.price() for book in self.books if book.photo_waits()]
        goals += [self.balance["Gifts"] / book.evening_price() for book in self.books if book.evening_waits()]
        goals += [book.gift_photos / 4 for book in self.books if book.gift_photos]
        goals += [book.event_photos / 4 for book in self.books if book.event_photos]
        return sum(0.5 <= goal < 1 for goal in goals)

    def live(self, days=DAYS):
        log = []
        for number in range(days):
            today = START + timedelta(days=number)
            self.videos = self.energy_videos = 0
            self.shop_visited = False
            refused, granted = self.refused, self.granted
            visits = FIRST_EVENING if number == 0 else self.habits["day"] if today.weekday() in self.habits["week"] else []
            if visits:
                self.report("trophy_daily")
            played = [self.play(today + timedelta(hours=hour), length) for hour, length in visits]
            log.append(dict(
                day=number + 1, coins=self.balance["Coins"], gifts=self.balance["Gifts"], level=self.level,
                read=sum(book.read for book in self.books), written=sum(len(story.chapters) for story in self.cast),
                galleries=sum(book.gallery_is_complete() for book in self.books), totem=self.totem_stage(),
                rooms=sum(book.room_dates > 0 for book in self.books),
                photos=sum(book.photos() for book in self.books), videos=self.videos,
                minutes=sum(minutes for minutes, _ in played), empty=sum(early for _, early in played),
                nearly=self.nearly_reached(), granted=self.granted - granted, refused=self.refused - refused,
                people=sum(book.read > 0 for book in self.books), tickets=statistics.mean(book.tickets_earned() for book in self.books), experience=self.experience,
                earned_coins=self.earned("Coins"), earned_gifts=self.earned("Gifts")))
            if number == 0:
                log[0].update(first_paid_answer=self.first_paid_answer, wheel_wins=self.wheel_wins)
        return log


# ---------------------------------------------------------------- reports and checks
COLUMNS = "coins gifts level read photos galleries rooms totem videos minutes empty nearly granted refused".split()
FAILED = []


def middle(logs, day, column):
    return statistics.median(log[day - 1][column] for log in logs)


def show(kind, logs, player):
    print(f"\n{kind}\n day" + "".join(column.rjust(9) for column in COLUMNS))
    for day in range(1, DAYS + 1):
        if middle(logs, day, "minutes"):
            print(f"{day:4}" + "".join(f"{middle(logs, day, column):9.0f}" for column in COLUMNS))
    for currency in ("Coins", "Gifts"):
        sources = sorted(((amount, source) for (c, source), amount in player.income.items() if c == currency), reverse=True)
        print(f"{currency} came from", ", ".join(f"{source} {amount}" for amount, source in sources))


def check(true, promise):
    print(("  ok      " if true else "  FAILED  ") + promise)
    if not true:
        FAILED.append(promise)


def check_first_evening(logs):
    print("\nThe first evening")
    for kind, players in logs.items():
        first = [log[0] for log in players]
        check(all(day["people"] >= 2 for day in first), f"{kind}: the first chapters of two characters are finished")
        check(all(day["first_paid_answer"] for day in first), f"{kind}: the first paid answer is affordable")
        check(all(day["photos"] and day["wheel_wins"] for day in first), f"{kind}: a photo is revealed, the wheel pays")
        check(all(3 <= day["level"] <= 5 for day in first), f"{kind}: two to four levels gained")
        check(not any(day["empty"] for day in first), f"{kind}: always something to do")


def check_month(logs):
    print("\nThe month")
    free = logs["no videos"]
    needed = sum(growing("TicketsPhoto", bought) for bought in range(TICKETS["PurchasePhotoTicketsLimit"]))
    check(middle(free, 2, "granted") >= 3 and middle(free, 2, "refused") >= 1,
          "the second evening: most wishes come true, one has to wait")
    for kind, players in logs.items():
        days = [day for day in range(2, DAYS + 1) if middle(players, day, "minutes")]
        if kind != "weekend":
            minutes = {day: middle(players, day, "minutes") - middle(players, day, "videos") * VIDEO / 60 for day in days}
            usual = [minutes[day] for day in days if middle(players, day, "read") < players[0][0]["written"]]
            check(15 <= min(usual) and max(usual) <= 30,
                  f"{kind}: {min(usual):.0f} to {max(usual):.0f} minutes a day besides the videos while the story lasts")
            check(min(minutes.values()) >= 5, f"{kind}: at least {min(minutes.values()):.0f} minutes a day after its end")
        check(min(middle(players, day, "nearly") for day in days) >= 2, f"{kind}: each day ends with two rewards half reached")
        coins, gifts = (max(middle(players, day, currency) for day in days) for currency in ("coins", "gifts"))
        check(coins < middle(players, DAYS, "earned_coins") / DAYS * 7 and gifts < middle(players, DAYS, "earned_gifts") / DAYS * 7,
              f"{kind}: at most {coins:.0f} coins and {gifts:.0f} gifts unspent, less than a week brings")
        granted, refused = (sum(log[day - 1][wish] for log in players for day in days) for wish in ("granted", "refused"))
        share = granted / (granted + refused)
        check(share >= (0.35 if kind == "weekend" else 0.5), f"{kind}: {share:.0%} of the wishes are affordable at once")
        tickets = middle(players, DAYS, "tickets")
        check(2 * needed > tickets, f"{kind}: {tickets:.0f} tickets for each character, whose photos take {needed}")
        read, written = middle(players, DAYS, "read"), players[0][-1]["written"]
        check(read >= 0.9 * written, f"{kind}: {read:.0f} of {written} chapters read")


def average_spin(kind):
    """What one spin pays of a kind, the fragment box included."""
    def average(name):
        return sum(s["Weight"] * s["Count"] for s in WHEEL["Rewards"] if s["WheelRewardType"] == name) / total

    total, boxes = sum(s["Weight"] for s in WHEEL["Rewards"]), WHEEL["FragmentRewards"]
    in_boxes = sum(box["Count"] for box in boxes if box["WheelRewardType"] == kind) / len(boxes)
    return average(kind) + average("Fragments") / 10 * in_boxes


def check_exploits():
    print("\nNo loop pays more than it costs")
    energy = average_spin("Energy")
    check(energy < 0.5, f"a spin costs 1 energy and wins back {energy:.2f}")
    for gift in (1, 2):                                 # coins that a gift is worth
        experience = 2 * max((row["Rewards"]["Coins"] + gift * row["Rewards"]["Presents"]) / row["Experience"] for row in LEVELS.values())
        spin = (average_spin("Coins") + gift * average_spin("Gifts") + experience * average_spin("Exp")) / (1 - energy)
        prizes = sum(2 * (prize["Coins"] + gift * prize["Presents"] + spin * prize["Energy"]) + experience * prize["Lights"]
                     for prize in (reward["Rewards"] for reward in LOVE["Rewards"]))
        hit = prizes * LOVE["HitScore"] / LOVE["Persons"][0]["StageBalances"][-1]["CountScore"]
        worth = {"Coins": 1, "Gifts": gift, "Energy": spin, "Lives": hit}
        pack, price = sum(worth[reward["Currency"]] * reward["Price"] for reward in PACK["Rewards"]), PACK["Price"]["Price"]
        check(pack < price, f"the lives pack costs {price}; who never misses and doubles all gets {pack:.0f} (a gift counts {gift})")
        cheapest = {
            "ChapterSkip": gift * PRICES["SkipChapterGrace"],
            "ChatPaidAnswer": PRICE_OF["coins1"]["Price"],
            "ArDatePurchase": gift * VIP["ResetArTimerGiftsPrice"],
            "PurchaseProfilesSingle": PROFILES["ProfileSinglePurchaseCoinsPrice"],
            "PurchaseProfilesPack": PROFILES["ProfilePackPurchaseCoinsPrice"],
        }
        check(all(experience * XP[source] < price for source, price in cheapest.items()), "no purchase pays for itself through levels")
    check(EVENT["exchange"]["minMaxExchange"]["max"] <= 150, "left-over event points buy at most one level")
    day = (48 + 18) / (1 - energy) * average_spin("Coins") + 4 * SHOP["Coins"] + 12 * (TOTEM["baseReward"]["Price"] + 6)
    check(day < 600, f"a day without sleep brings at most {day:.0f} coins besides story and daily reward")


def check_pace(logs):
    print("\nWaits and league")
    waits = [DELAYS[f"delay{number}"] for number in range(1, len(DELAYS) + 1)]
    check(waits == sorted(set(waits)) and waits[0] <= 20 and 360 <= waits[-1] < 1440,
          f"waits grow from {waits[0]} minutes to {waits[-1] // 60} hours")
    for kind in ("no videos", "all videos"):
        week = statistics.median((log[27]["experience"] - log[6]["experience"]) / 3 for log in logs[kind])
        places = [league_place(rules, week) for rules in LEAGUE["BotsSettings"]]
        check(places[0] <= 15 < places[-1], f"{kind}: league places {places} from the lowest tier to the highest")


def league_place(rules, points):
    """The place of a player with so many points a week among 49 others."""
    dice, others = random.Random(1), [0] * 49
    for _ in range(7):
        others.sort(reverse=True)
        for place, score in enumerate(others):
            gains = rules["ValueIncrementScoreAftereLevel" if place < 14 else "ValueIncrementScore"]
            others[place] = score + dice.randint(gains["min"], gains["max"])
    return 1 + sum(score > points for score in others)


def check_tables():
    print("\nThe tables are complete")
    sources = """DailyReward ProfileMatch SympathyCoin SympathyChapterFinished Sex Smile Like ArDatePurchase Photo PhotoHot
        PurchaseProfilesSingle PurchaseProfilesPack ChapterSkip ChatPaidAnswer DatePaidAnswer Achievements Delayed
        DateChapterFinished LoveGame Wheel EventFinish""".split()
    check(list(XP) == sources, "experience has every source")
    check(sorted(LEVELS) == [-1, *range(1, len(LEVELS))], "levels have no gap, and a record for all later ones")
    answers = {"free", *(f"{name}{number}" for name in ("coins", "gift") for number in range(1, 6))}
    check(answers <= set(PRICE_OF), "eleven prices for answers")
    check(len(REMOTE) == 24, "every remote value has a default")
    check(len(WHEEL["Rewards"]) == 10 > max(WHEEL["RewardsOrder"]), "the wheel has ten sectors")
    check(all(stage["Stage"] == number == LOVE["Rewards"][number]["Stage"] for person in LOVE["Persons"]
              for number, stage in enumerate(person["StageBalances"])), "every stage of the love game pays")
    check(set(BOXES) == set(BOX_RULES) and all(
        rule["IssuingRranges"][0]["ProbabilityGetting"] == 0
        and rule["PresentStart"] + (rule["AttemptNumberMax"] - 1) * rule["IncrementPresrnt"] >= 100
        for rule in BOX_RULES.values()), "every box has odds; its best prize comes with the tenth at the latest")
    check(all([len(day) for day in week] == [1] * 6 + [3] for week in DAILY), "daily rewards fit their cards")
    check(all([place for item in tier["rewardItems"] for place in range(item["place"]["min"], item["place"]["max"] + 1)]
              == [*range(1, 51)] for tier in LEAGUE["Rewards"]), "the league pays every place once")
    check(len(TROPHIES) == 22 and all(len(t["stages"]) == len(t["rewards"]) == len(t["ads_rewards"]) == 3
                                      for t in TROPHIES.values()), "22 trophies with three paid stages")


def check_everything_is_reachable():
    print("\nWithout a single video")
    for name, cast in CASTS.items():
        logs = [Player("no videos", seed, cast).live(LONG_RUN) for seed in range(RUNS)]
        goals = {
            "read": (sum(len(story.chapters) for story in cast), "chapters are read"),
            "rooms": (sum(bool(story.room) for story in cast), "room dates are played"),
            "galleries": (sum(bool(story.gifts) for story in cast), "gift galleries are complete"),
            "totem": (TOTEM_STAGES, "stages of the totem are reached"),
        }
        for column, (goal, what) in goals.items():
            days = [next((day["day"] for day in log if day[column] == goal), math.inf) for log in logs]
            check(max(days) <= LONG_RUN, f"{name}: all {goal} {what} on day {statistics.median(days)}, at the latest {max(days)}")


def main():
    logs = {}
    for kind in KINDS:
        players = [Player(kind, seed) for seed in range(RUNS)]
        logs[kind] = [player.live() for player in players]
        if "--short" not in sys.argv:
            show(kind, logs[kind], players[0])
    check_first_evening(logs)
    check_month(logs)
    check_exploits()
    check_pace(logs)
    check_tables()
    check_everything_is_reachable()
    assert not FAILED, f"{len(FAILED)} promises broken, the first: {FAILED[0]}"


if __name__ == "__main__":
    main()

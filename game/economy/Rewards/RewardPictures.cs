namespace Kestrune.Data;

/// <summary>What a reward looks like and which balance counts it.</summary>
public static class RewardPictures
{
    extension(CurrencyPrice reward)
    {
        /// <summary>The name of its inline picture.</summary>
        public string SpriteName => reward.CurrentCurrency == Currency.PhotoGifts ? reward.GiftsPhotoType.ToString() : reward.CurrentCurrency.ToString();
    }

    extension(ProgressManager progressManager)
    {
        /// <summary>Where these rewards are counted, by the name of their picture. Tickets and experience have no balance of this kind.</summary>
        public Dictionary<string, int> GetBalances(IEnumerable<CurrencyPrice> rewards)
        {
            var balances = new Dictionary<string, int>();
            foreach (var reward in rewards)
            {
                if (reward.CurrentCurrency == Currency.PhotoGifts)
                    balances[reward.SpriteName] = progressManager.GetPhotoGiftsCount(reward.GiftsPhotoType);
                else if (reward.CurrentCurrency is Currency.Coins or Currency.Gifts or Currency.Energy or Currency.EventPoints)
                    balances[reward.SpriteName] = progressManager.GetCurrencyCount(reward.CurrentCurrency);
            }

            return balances;
        }
    }
}
